import { isNativeRuntime } from "../../core/device/phoneShell.ts";

/** In the phone shell the page reaches under the notch and the home bar. */
export function fitViewport(): void {
  if (!isNativeRuntime()) return;
  const viewport = document.querySelector('meta[name="viewport"]');
  viewport?.setAttribute(
    "content",
    "width=device-width, initial-scale=1.0, maximum-scale=1, viewport-fit=cover",
  );
}
