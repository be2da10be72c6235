import { useTranslation } from "react-i18next";
import type { ButtonSize } from "../../buttons/ButtonProps.ts";
import { IconButton } from "../../buttons/IconButton.tsx";
import type { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { VIEW_MODE_OPTIONS } from "./VIEW_MODE_OPTIONS.ts";

export interface ViewModeToggleProps {
  viewMode: VIEW_MODE;
  onViewModeChange(mode: VIEW_MODE): void;
  size?: ButtonSize;
}

/** Shows the form that a press brings: cards after the table, then the list, then the table again. */
export function ViewModeToggle({ viewMode, onViewModeChange, size }: ViewModeToggleProps) {
  const { t } = useTranslation();
  const current = VIEW_MODE_OPTIONS.findIndex(({ value }) => value === viewMode);
  const next = VIEW_MODE_OPTIONS[current + 1] ?? VIEW_MODE_OPTIONS[0];
  return (
    <IconButton
      $size={size}
      iconName={next.iconName}
      buttonName={t(next.i18nLabel)}
      onPress={() => onViewModeChange(next.value)}
    />
  );
}
