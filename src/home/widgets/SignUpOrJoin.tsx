/*
 * Offers a card that opens the modal for joining a business with a code. The modal is mounted
 * while isOpen is true and gets setOpen to close itself, so closing it throws away its component
 * state and the next press starts from a new one.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Card } from "../../design-system/cards/Card.tsx";
import { InfoCard } from "../../design-system/display/cards/InfoCard.tsx";
import { JoinWithCodeModal } from "./JoinWithCodeModal.tsx";
import styles from "./SignUpOrJoin.module.css";

/** For a person who belongs to no business yet. */
export function SignUpOrJoin() {
  const { t } = useTranslation();
  // Starts closed; pressing the card sets it to true.
  const [isOpen, setOpen] = useState(false);
  return (
    <InfoCard
      iconName="orvellaPlan"
      title={t("GetStartedWithOrvella")}
      description={t("NeedHelpDecidingContactCustomerSuccess")}
    >
      <Card
        variant="side-media"
        style={{ marginBlock: "auto" }}
        mediaSlot={<img src="/illustrations/open-business.svg" alt="" className={styles.picture} />}
        header={t("JoinExistingBusiness")}
        onPress={() => setOpen(true)}
      >
        {t("JoinExistingBusinessDesc")}
      </Card>
      {isOpen && <JoinWithCodeModal isOpen setOpen={setOpen} />}
    </InfoCard>
  );
}
