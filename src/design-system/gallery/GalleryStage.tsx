import "../base.css";
import { type ReactNode, Suspense } from "react";
import { TessaroScreenBreakpointProvider } from "../../core/device/TessaroScreenBreakpointProvider.tsx";
import { LocalePreferencesProvider } from "../../core/preferences/LocalePreferencesProvider.tsx";
import { startTexts } from "../../core/texts/startTexts.ts";
import { TimeZoneProvider } from "../../core/time/TimeZoneProvider.tsx";
import { leaveKeysToInputMethod } from "../behaviour/leaveKeysToInputMethod.ts";
import { stopStrayPresses } from "../behaviour/stopStrayPresses.ts";
import { TessaroGlobalStyles } from "../tokens/TessaroGlobalStyles.ts";

leaveKeysToInputMethod();
stopStrayPresses();
// Whoever draws something on the stage finds it there at once.
await startTexts();

/** What the controls of the kit find around them in the dashboard, for the gallery and for component tests. */
export function GalleryStage({ children }: { children: ReactNode }) {
  return (
    <LocalePreferencesProvider>
      <TessaroScreenBreakpointProvider>
        <TessaroGlobalStyles />
        <TimeZoneProvider>
          <Suspense>{children}</Suspense>
        </TimeZoneProvider>
      </TessaroScreenBreakpointProvider>
    </LocalePreferencesProvider>
  );
}
