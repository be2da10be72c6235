/*
 * Offers the choice of device, orientation and zoom for the page on show. The values are read from
 * the shared store and written back through its actions, so the toolbar keeps none of its own.
 * Small screens get a single button that moves on to the next device, larger ones a button for
 * each.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { roundTo2 } from "../../../../core/values/numbers.ts";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { useFormButtons } from "../../../../design-system/forms/useFormButtons.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../state/MiniprogramCustomisationContext.ts";
import type { ScreenSize } from "../state/PREVIEW_DEVICE.ts";
import styles from "./controls.module.css";

/**
 * The order counts: it is that of the buttons, and of the cycle on small screens.
 */
const DEVICES = [
  { screenSize: "mobile", iconName: "device", i18nLabel: "MobileView" },
  { screenSize: "tablet", iconName: "tablet", i18nLabel: "TabletView" },
  { screenSize: "desktop", iconName: "desktop", i18nLabel: "DesktopView" },
] as const;

/**
 * Zooming out from 0.3 gives 0.2, which is raised to the limit of 0.25. Zooming in from there
 * gives 0.35, so the steps no longer fall on whole tenths. From 1.95 the next step would be 2.05
 * and is cut to 2.
 */
const STEP = 0.1;
const LEAST = 0.25;
const MOST = 2;

/** Chooses the screen on which the page is shown, and how large. */
export function PreviewDeviceToolbar() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { store, form } = useMiniprogramCustomisationContext();
  // Needed only for the place of the toolbar on a small screen, where it has to stand above the
  // unsaved changes or else above the menu.
  const { isUnsaved } = useFormButtons(form);
  const actions = store.getState();
  const current = useMiniprogramStore((state) => state.screenSize);
  const orientation = useMiniprogramStore((state) => state.orientation);
  const zoom = useMiniprogramStore((state) => state.zoom);
  // This is -1 for a screen size that is not in the list. `device` and `next` then both fall back
  // to the first entry.
  const place = DEVICES.findIndex(({ screenSize }) => screenSize === current);
  const device = DEVICES[place] ?? DEVICES[0];
  // The remainder closes the circle: after the desktop at place 2 comes (2 + 1) % 3 = 0, the
  // mobile.
  const next = DEVICES[(place + 1) % DEVICES.length] ?? DEVICES[0];

  // Each choice starts afresh, upright and at zoom 1, so nothing set for the former device carries
  // over. Pressing the device already chosen resets these two as well.
  function choose(screenSize: ScreenSize) {
    actions.onScreenSizeChanged(screenSize);
    actions.onOrientationChanged("portrait");
    actions.onZoomChanged(1);
  }

  return (
    <div
      role="toolbar"
      aria-label={t("Preview")}
      className={clsx(
        styles.toolbar,
        isSmallScreen && (isUnsaved ? styles.aboveUnsavedChanges : styles.aboveMenu),
      )}
    >
      {isSmallScreen ? (
        <IconButton
          data-testid="screen-size-select"
          className={styles.chosen}
          iconName={device.iconName}
          buttonName={t("CurrentDeviceCycle", { device: t(device.i18nLabel) })}
          onPress={() => choose(next.screenSize)}
        />
      ) : (
        DEVICES.map(({ screenSize, iconName, i18nLabel }) => (
          <IconButton
            key={screenSize}
            data-testid={`screen-size-${screenSize}`}
            className={screenSize === current ? styles.chosen : undefined}
            aria-pressed={screenSize === current}
            iconName={iconName}
            buttonName={t(i18nLabel)}
            onPress={() => choose(screenSize)}
          />
        ))
      )}
      {current === "tablet" && (
        <>
          <span className={styles.divider} />
          <IconButton
            data-testid="orientation-toggle"
            iconName="deviceRotate"
            buttonName={t("ToggleOrientation")}
            onPress={() =>
              actions.onOrientationChanged(orientation === "portrait" ? "landscape" : "portrait")
            }
          />
        </>
      )}
      <span className={styles.divider} />
      <IconButton
        data-testid="zoom-in"
        iconName="zoomIn"
        buttonName={t("ZoomIn")}
        isDisabled={zoom >= MOST}
        onPress={() => actions.onZoomChanged(Math.min(roundTo2(zoom + STEP), MOST))}
      />
      <IconButton
        data-testid="zoom-out"
        iconName="zoomOut"
        buttonName={t("ZoomOut")}
        isDisabled={zoom <= LEAST}
        onPress={() => actions.onZoomChanged(Math.max(roundTo2(zoom - STEP), LEAST))}
      />
    </div>
  );
}
