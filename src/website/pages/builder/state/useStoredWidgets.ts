import type { LandingPageWidget } from "../../../../../contracts/records/LandingPageWidget.ts";
import { useBookingWebsiteAppearanceSettings } from "../../../records/useBookingWebsiteAppearanceSettings.ts";

/** The sections of the landing page as they are stored, whatever the builder's form has made of them. */
export function useStoredWidgets() {
  const { appearanceSettings, refetch, updateBookingWebsiteAppearanceSettings } =
    useBookingWebsiteAppearanceSettings();

  async function readWidgets(): Promise<LandingPageWidget[]> {
    const { data } = await refetch({ throwOnError: true });
    return (data?.landingPageWidgets ?? []) as LandingPageWidget[];
  }

  return {
    storedWidgets: appearanceSettings?.landingPageWidgets,
    readWidgets,
    /** Stores the change at once. `change` gets the sections as they are then. */
    async updateWidgets(change: (widgets: LandingPageWidget[]) => LandingPageWidget[]): Promise<void> {
      await updateBookingWebsiteAppearanceSettings({ landingPageWidgets: change(await readWidgets()) });
    },
  };
}
