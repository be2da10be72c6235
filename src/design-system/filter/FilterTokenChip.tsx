/*
 * Draws one filter as a button with its description, and its editor in a popover. Whether it is
 * open is not kept here but in the filter context, so that adding a filter can open its chip from
 * outside.
 */
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { DropdownToggleButton } from "../buttons/DropdownToggleButton.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import { describeToken } from "./describeToken.ts";
import { useTessaroFilter } from "./FilterContext.ts";
import type { FilterTokenProps } from "./FilteringProperty.ts";
import styles from "./filter.module.css";
import { LateTokenEditor } from "./lateFilterParts.tsx";
import { useCatchFocus } from "./useCatchFocus.ts";

/** Says what is filtered, and opens to change it. */
export function FilterTokenChip(props: FilterTokenProps) {
  const { tokenState, tokenIdx, filteringProperty } = props;
  const { t } = useTranslation();
  // Dates in the description are written in this time zone.
  const zone = useTimeZone();
  const filter = useTessaroFilter();
  const { filteringOptions } = filter.props;
  // The context holds a single place, so at most one editor is open at a time. Opening another
  // chip closes this one, and closing sets the place to undefined.
  const isOpen = filter.openedToken === tokenIdx;
  const buttonRef = useRef<HTMLButtonElement>(null);
  // A new filter was opened from a list that has closed since.
  useCatchFocus(buttonRef, isOpen);
  return (
    <PopoverTrigger
      placement="bottom start"
      isOpen={isOpen}
      onOpenChange={(willOpen) => filter.setOpenedToken(willOpen ? tokenIdx : undefined)}
      trigger={
        <DropdownToggleButton $size="small" buttonRef={buttonRef}>
          <span className={styles.chip}>
            {describeToken(tokenState, filteringProperty, { t, zone, filteringOptions })}
          </span>
        </DropdownToggleButton>
      }
    >
      <LateTokenEditor {...props} />
    </PopoverTrigger>
  );
}
