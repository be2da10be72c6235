/*
 * Draws the printer button and the popover behind it, whose content is a module of its own that
 * loads on demand. The open flag lives here because two sides change it: the trigger through
 * onOpenChange and the content through onClose.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Spinner } from "../../../design-system/loader/Spinner.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import styles from "./controls.module.css";

/**
 * The loader expects the component itself, so the named export is taken out of the imported
 * module.
 */
const DevicesPopover = loadOnDemand(async () => (await import("./DevicesPopover.tsx")).DevicesPopover, {
  fallback: <Spinner />,
  Failure: PartNotLoaded,
});

/** Coloured while a Bluetooth printer is connected. */
export function DevicesButton() {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // Reduced to a boolean, so the selected value stays the same when one connected device replaces
  // another.
  const isConnected = useAppStore((state) => Boolean(state.connectedDevice?.id));
  // When nothing is connected the spread receives false and adds no props, which leaves the button
  // its default look.
  return (
    <PopoverTrigger
      placement="bottom start"
      isOpen={isOpen}
      onOpenChange={setOpen}
      trigger={
        <IconButton
          extraTouchPadding
          iconName="thermalPrinter"
          aria-label={t("Devices")}
          {...(isConnected && { $color: "brand", isActive: true })}
        />
      }
    >
      <PopoverCard className={styles.panel}>
        <DevicesPopover onClose={() => setOpen(false)} />
      </PopoverCard>
    </PopoverTrigger>
  );
}
