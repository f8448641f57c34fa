/** Buttons that start something weighty: they act only after a short hold, so that a stray tap starts nothing. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Makes `button` act once it was held for `holdMs`. Gives the button back. */
    bindHoldConfirm<B extends HTMLButtonElement>(button: B, onConfirm: () => void, holdMs?: number): B;
  }
}

const USUAL_HOLD_MS = 320;
const LONGEST_HOLD_MS = 340;
/** A finger trembles; one that moves farther wants to scroll. */
const TOLERANCE_PX = 24;

export function install() {
  /** The finger that has held still lies there. Where it lifts, by now something else may wait for a tap. */
  let isHeld = false;
  const listener = { capture: true, signal: G.signal };
  addEventListener("pointerdown", () => (isHeld = false), listener);
  addEventListener("click", (event) => isHeld && event.detail && ignore(event), listener);
  G.bindHoldConfirm = (button, onConfirm, holdMs) => {
    const confirm = () => {
      isHeld = true;
      onConfirm();
    };
    return bindHoldConfirm(button, confirm, holdMs);
  };
}

function ignore(event: Event) {
  event.preventDefault();
  event.stopImmediatePropagation();
}

function bindHoldConfirm<B extends HTMLButtonElement>(button: B, onConfirm: () => void, holdMs?: number) {
  const ms = Math.min(holdMs || USUAL_HOLD_MS, LONGEST_HOLD_MS);
  let held: { timer: ReturnType<typeof setTimeout>; pointer: number; x: number; y: number } | null = null;
  let confirmed = false;

  button.classList.add("hold-btn");
  button.addEventListener("contextmenu", (event) => event.preventDefault());
  button.addEventListener("pointerdown", (event) => {
    if (button.disabled || event.button > 0) return;
    if (event.cancelable) event.preventDefault();
    reset();
    confirmed = false;
    held = { timer: setTimeout(confirm, ms), pointer: event.pointerId, x: event.clientX, y: event.clientY };
    try {
      button.setPointerCapture(event.pointerId);
    } catch {
      // The pointer is gone already; its release will still be seen.
    }
    button.style.setProperty("--hold-ms", `${ms}ms`);
    button.classList.add("holding");
  });
  button.addEventListener("pointermove", (event) => {
    if (held?.pointer !== event.pointerId) return;
    if (Math.hypot(event.clientX - held.x, event.clientY - held.y) > TOLERANCE_PX) reset();
  });
  button.addEventListener("pointerup", release);
  button.addEventListener("pointercancel", release);
  button.addEventListener("pointerleave", (event) => {
    if (!button.hasPointerCapture(event.pointerId)) release(event);
  });
  // A key or a program presses without a pointer, and means it.
  button.addEventListener("click", (event) => {
    if (event.detail === 0 && !confirmed && !button.disabled) confirm();
  });
  return button;

  function confirm() {
    confirmed = true;
    reset();
    onConfirm();
  }

  function release(event: PointerEvent) {
    if (held?.pointer !== event.pointerId) return;
    reset();
    G.toast("Hold briefly (0.3s) to confirm", "info");
  }

  function reset() {
    clearTimeout(held?.timer);
    held = null;
    button.classList.remove("holding");
    button.style.removeProperty("--hold-ms");
  }
}
