import { useTranslation } from "react-i18next";
import type { ButtonSize } from "../../buttons/ButtonProps.ts";
import { IconButton } from "../../buttons/IconButton.tsx";
import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { VIEW_MODE_OPTIONS } from "./VIEW_MODE_OPTIONS.ts";

export interface ViewModeToggleProps {
  viewMode: VIEW_MODE;
  onViewModeChange(mode: VIEW_MODE): void;
  /** Those that the page has; all without them. */
  offeredModes?: readonly VIEW_MODE[];
  size?: ButtonSize;
}

/** Shows the form that a press brings: cards after the table, then the list, then the table again. */
export function ViewModeToggle(props: ViewModeToggleProps) {
  const { viewMode, onViewModeChange, offeredModes = Object.values(VIEW_MODE), size } = props;
  const { t } = useTranslation();
  const offered = VIEW_MODE_OPTIONS.filter(({ value }) => offeredModes.includes(value));
  const next = offered[offered.findIndex(({ value }) => value === viewMode) + 1] ?? offered[0];
  if (!next || next.value === viewMode) return null;
  return (
    <IconButton
      $size={size}
      iconName={next.iconName}
      buttonName={t(next.i18nLabel)}
      onPress={() => onViewModeChange(next.value)}
    />
  );
}
