/*
 * Reads the website's settings and its appearance, and mounts the builder's store, uploads and
 * form once both are there. Until then it shows loading blocks, or a failure with a retry, inside
 * the same frame. The work is split between two components for a reason: hooks cannot be called
 * conditionally, so the form's hooks live in Customisation, which is mounted only when there are
 * stored values to start from.
 */
import { type ReactNode, useState } from "react";
import { FormProvider } from "react-hook-form";
import type { BookingWebsiteAppearance } from "../../../../../contracts/records/BookingWebsiteAppearance.ts";
import type { BookingWebsiteClientSettings } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ScrollableContainer } from "../../../../design-system/display/pageBodies/ScrollableContainer.tsx";
import { LoadingBlocks } from "../../../../design-system/loader/LoadingBlocks.tsx";
import { ReadingFailure } from "../../../../design-system/toasts/ReadingFailure.tsx";
import { useBookingWebsiteAppearanceSettings } from "../../../records/useBookingWebsiteAppearanceSettings.ts";
import { useBookingWebsiteSettings } from "../../../records/useBookingWebsiteSettings.ts";
import { BuilderFrame } from "../controls/BuilderFrame.tsx";
import { createMiniprogramCustomisationStore } from "./createMiniprogramCustomisationStore.ts";
import { MiniprogramCustomisationContext } from "./MiniprogramCustomisationContext.ts";
import { useMiniprogramSettingsForm } from "./useMiniprogramSettingsForm.ts";
import { useUploads } from "./useUploads.ts";

export interface MiniprogramCustomisationProviderProps {
  children: ReactNode;
}

/** Everything that the builder shows and edits, for one visit. It begins once both documents have been read. */
export function MiniprogramCustomisationProvider({ children }: MiniprogramCustomisationProviderProps) {
  const website = useBookingWebsiteSettings();
  const looks = useBookingWebsiteAppearanceSettings();
  // This comes before the look at the errors, so while both documents are at hand an error beside
  // them does not take the builder, and what was typed in it, off the screen.
  if (website.bookingWebsiteSettings && looks.appearanceSettings) {
    return (
      <Customisation
        websiteClientSettings={website.bookingWebsiteSettings}
        appearance={looks.appearanceSettings}
      >
        {children}
      </Customisation>
    );
  }
  // One failed reading is enough to show the failure, even while the other is still under way. If
  // both fail, the first one's error is shown.
  const failed = [website, looks].filter(({ error }) => error !== null);
  const [first] = failed;
  return (
    <BuilderFrame>
      <ScrollableContainer>
        {first?.error ? (
          <ReadingFailure
            failure={first.error}
            onRetry={() => {
              // Repeats only what failed; a document that has been read is not fetched again by
              // this.
              for (const { refetch } of failed) void refetch();
            }}
          />
        ) : (
          <LoadingBlocks />
        )}
      </ScrollableContainer>
    </BuilderFrame>
  );
}

interface CustomisationProps extends MiniprogramCustomisationProviderProps {
  websiteClientSettings: BookingWebsiteClientSettings;
  appearance: BookingWebsiteAppearance;
}

/**
 * The rest of the props gathers both documents into one object under their own names, as the form
 * hook takes them.
 */
function Customisation({ children, ...stored }: CustomisationProps) {
  // The function itself is passed, not its result, so React creates the store on mounting and
  // keeps it through later renders. A new visit starts with a new store.
  const [store] = useState(createMiniprogramCustomisationStore);
  // Comes before the form, which needs it so that a save can wait for uploads under way.
  const uploads = useUploads();
  const form = useMiniprogramSettingsForm(stored, uploads);
  return (
    <MiniprogramCustomisationContext value={{ store, form, uploads }}>
      <FormProvider {...form.formMethods}>{children}</FormProvider>
    </MiniprogramCustomisationContext>
  );
}
