/** A picture below assets/; when it fails, another stands in for it, so that there is never a hole. */
import { h } from "../basics/page-elements";

/** `path` is a name below assets/, or a whole one, as the game's tables of icons tell it. */
export function picture(path: string, spare: string, filter = "none") {
  const src = path.startsWith("assets/") ? path : `assets/${path}.png`;
  const image = h("img", { src, alt: "", style: { filter } });
  const standIn = () => image.setAttribute("src", `assets/${spare}.png`);
  image.addEventListener("error", standIn, { once: true });
  return image;
}
