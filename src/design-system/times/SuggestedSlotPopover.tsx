/*
 * Puts SuggestedSlotList into a popover behind an icon button. The open state is held here,
 * because a choice made inside the list must be able to close the popover, while the trigger and
 * the popover change it through setOpen.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { ResponsivePopover } from "../popovers/ResponsivePopover.tsx";
import { SuggestedSlotList, type SuggestedSlotListProps } from "./SuggestedSlotList.tsx";

export type SuggestedSlotPopoverProps = SuggestedSlotListProps & {
  isMobile?: boolean | undefined;
  /** In px. */
  width: number;
};

/** Offers free times, and closes once one is chosen. */
export function SuggestedSlotPopover({ isMobile, width, onChange, ...list }: SuggestedSlotPopoverProps) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  return (
    <ResponsivePopover
      trigger={<IconButton iconName="ai" $size="small" buttonName={t("SuggestedTimes")} />}
      isOpen={isOpen}
      setOpen={setOpen}
      placement="bottom end"
      offset={20}
      crossOffset={14}
      width={width}
      isMobile={isMobile}
    >
      <SuggestedSlotList
        {...list}
        onChange={(slot) => {
          // The caller hears of the choice first, then the popover closes. Taking onChange out of
          // the list props leaves this handler as the only one.
          onChange?.(slot);
          setOpen(false);
        }}
      />
    </ResponsivePopover>
  );
}
