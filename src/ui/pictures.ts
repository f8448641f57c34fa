/** A picture below assets/; when it fails, another stands in for it, so that there is never a hole. */
import { h } from "../core/page-elements";

export function picture(path: string, spare: string, filter = "none") {
  const image = h("img", { src: `assets/${path}.png`, alt: "", style: { filter } });
  const standIn = () => image.setAttribute("src", `assets/${spare}.png`);
  image.addEventListener("error", standIn, { once: true });
  return image;
}
