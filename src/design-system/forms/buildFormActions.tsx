import { Button } from "../buttons/Button.tsx";
import type { ButtonColor, ButtonSize } from "../buttons/ButtonProps.ts";
import { SolidButton } from "../buttons/SolidButton.tsx";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { ButtonsGroup } from "../overlays/ButtonsGroup.tsx";
import type { MenuItem } from "../popovers/MenuItem.ts";
import { MoreMenu } from "../popovers/MoreMenu.tsx";

export interface FormAction {
  label: string;
  onClick: () => void;
  isDisabled?: boolean | undefined;
  isLoading?: boolean | undefined;
  iconName?: IconName | undefined;
  color?: ButtonColor | undefined;
}

interface FormActions {
  cancel: FormAction;
  save: FormAction;
  /** Buttons before "Cancel"; on phones a menu. */
  additionalActions?: readonly FormAction[] | undefined;
  /** A menu after "Save", which phones go without. */
  menuItems?: MenuItem[] | undefined;
}

/** The buttons of a form, for its page's header and for the bar at the foot of a phone. */
export function buildFormActions({ cancel, save, additionalActions = [], menuItems = [] }: FormActions) {
  const drawBoth = (size: ButtonSize) => (
    <>
      <Button {...toButton(cancel)} $size={size} />
      <SolidButton {...toButton(save)} $size={size} $color="brand" />
    </>
  );
  return {
    largeActions: (
      <ButtonsGroup>
        {additionalActions.map((action) => (
          <Button key={action.label} {...toButton(action)} />
        ))}
        {drawBoth("medium")}
        {drawMenu(menuItems, "medium")}
      </ButtonsGroup>
    ),
    mobileActions: (
      <ButtonsGroup>
        {drawMenu(additionalActions.map(toMenuItem), "small")}
        {drawBoth("small")}
      </ButtonsGroup>
    ),
  };
}

const toButton = ({ label, onClick, isDisabled, isLoading, iconName, color }: FormAction) => ({
  children: label,
  onPress: () => onClick(),
  isDisabled,
  iconName,
  $isLoading: isLoading,
  $color: color,
});

const toMenuItem = ({ isDisabled, isLoading, ...action }: FormAction, index: number): MenuItem => ({
  ...action,
  id: `action-${index}`,
  disabled: isDisabled,
  loading: isLoading,
});

const drawMenu = (items: MenuItem[], size: ButtonSize) =>
  items.length > 0 && (
    <MoreMenu items={items} placement={size === "small" ? "top" : "bottom left"} $size={size} />
  );
