/*
 * Shows one branch as a card with its picture, phone number and address. Pressing the card opens
 * the branch's details, while the checkbox reports a tick to the parent, which owns the selection.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { getBranchDetailsSettingsPath } from "../../../core/addresses/branchSettingsLinks.ts";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatAddressLine } from "../../../shell/share/formatAddressLine.ts";
import styles from "./BranchCard.module.css";

export interface BranchCardProps {
  branch: Branch;
  isSelected: boolean;
  setIsSelected: (isSelected: boolean) => void;
}

/**
 * Holds no state: the tick shown is whatever isSelected says, so a parent that ignores
 * setIsSelected leaves the card as it was.
 */
export function BranchCard({ branch, isSelected, setIsSelected }: BranchCardProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { branchId, name, imageUrl, contacts } = branch;
  return (
    <PressArea
      className={clsx(styles.card, isSelected && styles.selected)}
      aria-label={name}
      onPress={() => void navigate(getBranchDetailsSettingsPath(branchId))}
    >
      <div className={styles.picture}>
        {imageUrl ? (
          <img key={imageUrl} ref={hideIfBroken} src={imageUrl} alt={name} />
        ) : (
          <Icon iconName="image" size="large" color="subtle" />
        )}
      </div>
      <div className={styles.details}>
        <Text $preset="h3" className={styles.name}>
          {name}
        </Text>
        <Detail iconName="phone" text={contacts?.phoneNo} />
        <Detail iconName="mapPin" text={formatAddressLine(contacts?.address)} />
      </div>
      <div className={styles.tick}>
        <Checkbox
          aria-label={t("branchSelection", { name })}
          isSelected={isSelected}
          onChange={setIsSelected}
        />
      </div>
    </PressArea>
  );
}

/**
 * Uses || so that an empty text gets the dash as well as a missing one, and the row keeps its
 * place.
 */
function Detail({ iconName, text }: { iconName: IconName; text: string | undefined }) {
  return (
    <div className={styles.detail}>
      <Icon iconName={iconName} size="small" color="subtle" />
      <Text>{text || "-"}</Text>
    </div>
  );
}

/**
 * Hides a picture that fails to load. As a ref it is called with the element on mounting and with
 * null on unmounting, hence the optional call. Defined outside the component, it stays the same
 * between renders, so React doesn't attach it again and pile up listeners. The image is keyed by
 * its address, so a new address gets a fresh element without the hidden attribute.
 */
const hideIfBroken = (image: HTMLImageElement | null) =>
  image?.addEventListener("error", () => image.toggleAttribute("hidden", true));
