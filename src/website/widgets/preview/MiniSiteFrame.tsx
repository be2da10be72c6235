/*
 * Shows the booking site in an iframe, scaled to the pretended screen, while
 * useMiniprogramPreviewSync sends it the form's unsaved settings. It has to stand inside a
 * FormProvider, from which that hook takes the form. Until the site has loaded, a spinner is shown
 * as well.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Spinner } from "../../../design-system/loader/Spinner.tsx";
import styles from "./MiniSiteFrame.module.css";
import { type PreviewSync, useMiniprogramPreviewSync } from "./useMiniprogramPreviewSync.ts";

export type MiniSiteFrameProps = PreviewSync & {
  /** Of the pretended screen, in px. */
  width: number;
  height: number;
  /**
   * A factor for both measures: 375 × 667 at 0.5 takes up 187.5 × 333.5 px.
   */
  zoom: number;
};

/** The booking site of the current branch, with the unsaved settings of the form around. */
export function MiniSiteFrame({ width, height, zoom, ...sync }: MiniSiteFrameProps) {
  const { t } = useTranslation();
  const shortcode = useAppContext().business?.shortcode;
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  // Both parts are encoded because each has to stay one segment of the path. If either is missing
  // the address is empty, which shows the hint and keeps the hook from sending.
  const address =
    shortcode && branchId
      ? `${SETTINGS.miniSitePreview}/v2/en/${encodeURIComponent(shortcode)}/branches/${encodeURIComponent(branchId)}?customising=true`
      : "";
  const { iframeRef, iframeLoaded } = useMiniprogramPreviewSync(address, sync);

  // The iframe keeps its full size, so the site lays itself out for the pretended screen, and only
  // the drawing is scaled. Scaling does not change the room an element takes up, so the box around
  // it is given the multiplied size.
  const screen = { width, height, scale: zoom };
  return (
    <div className={styles.box} style={{ width: width * zoom, height: height * zoom }}>
      {address ? (
        <iframe
          key={address}
          ref={iframeRef}
          src={address}
          title={t("Preview")}
          className={styles.screen}
          style={screen}
        />
      ) : (
        <div className={clsx(styles.screen, styles.reason)} style={screen}>
          <EmptyState>{t("PreviewNeedsShortcode")}</EmptyState>
        </div>
      )}
      {address && !iframeLoaded && (
        <div className={styles.loading}>
          <Spinner size="large" color="brand" />
        </div>
      )}
    </div>
  );
}
