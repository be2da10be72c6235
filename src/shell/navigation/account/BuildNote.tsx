/*
 * Shows the running version, its commit and its build time, with a note when a newer version is
 * available. The outer component supplies the Suspense boundary that the inner one needs, since
 * the inner one suspends until the version has loaded; until then the box is empty.
 */
import { Suspense, use } from "react";
import { useTranslation } from "react-i18next";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { loadBuildVersion } from "../../../core/updates/loadBuildVersion.ts";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import { useAppUpdate } from "../../updates/useAppUpdate.ts";
import styles from "./account.module.css";

/** Which version runs, for whoever asks support. */
export function BuildNote() {
  return (
    <div className={styles.build}>
      <Suspense>
        <Build />
      </Suspense>
    </div>
  );
}

function Build() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { updateAvailable } = useAppUpdate();
  // React's use needs the same promise on each render; a fresh one every time would suspend again.
  const { semver, commit, timestamp } = use(loadBuildVersion());
  // The build time is in milliseconds and is cut to whole seconds: 5999 becomes 5.
  const builtAt = formatTime({
    timestamp: Math.floor(timestamp / 1000),
    format: "SHORT_FRIENDLY_DATE_TIME",
  });
  return (
    <>
      <InlineText $preset="subtitle" className={styles.version}>
        {`v${semver} (${commit})`}
      </InlineText>
      {updateAvailable && (
        <InlineText $preset="subtitle" $colorTheme="warning">
          {t("UpdateAvailable")}
        </InlineText>
      )}
      <InlineText $preset="subtitle">{`${t("LastUpdated")}: ${builtAt}`}</InlineText>
    </>
  );
}
