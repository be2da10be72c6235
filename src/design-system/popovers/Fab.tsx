import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { MenuButton } from "./MenuButton.tsx";
import { placeFab } from "./placeFab.ts";

export type FabAction = {
  id: string;
  label?: string;
  /** The key of a text, used instead of `label`. */
  i18nLabel?: string;
  iconName?: IconName;
  onClick?: () => void;
};

export type FabProps = {
  actions: FabAction[];
  /** Counted from the bottom; 2 is the lowest. */
  row?: number;
  variant?: "primary" | "secondary";
};

/** The button that floats above a page, for its main action or a menu of them. */
export function Fab({ actions, row = 2, variant = "primary" }: FabProps) {
  const { t } = useTranslation();
  const [action, ...others] = actions;
  if (action === undefined) return null;
  const Face = variant === "primary" ? SolidButton : Button;
  const place = placeFab(row);
  if (others.length === 0) {
    const name = action.i18nLabel ? t(action.i18nLabel) : action.label;
    return (
      <Face {...place} iconName={action.iconName ?? "plus"} buttonName={name} onPress={action.onClick} />
    );
  }
  return (
    <MenuButton
      placement="top"
      minWidth={200}
      items={actions}
      trigger={<Face {...place} iconName="plus" aria-label={t("Create")} />}
    />
  );
}
