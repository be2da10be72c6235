import "../base.css";
import { type ReactNode, Suspense } from "react";
import { TessaroScreenBreakpointProvider } from "../../core/device/TessaroScreenBreakpointProvider.tsx";
import { startTexts } from "../../core/texts/startTexts.ts";
import { TessaroGlobalStyles } from "../tokens/TessaroGlobalStyles.ts";

void startTexts();

/** What the controls of the kit find around them in the dashboard, for the gallery and for component tests. */
export function GalleryStage({ children }: { children: ReactNode }) {
  return (
    <TessaroScreenBreakpointProvider>
      <TessaroGlobalStyles />
      <Suspense>{children}</Suspense>
    </TessaroScreenBreakpointProvider>
  );
}
