/*
 * Draws the card for an offer's colour, handing ColourField nothing but its translated texts.
 */
import { useTranslation } from "react-i18next";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { ColourField } from "../../details/ColourField.tsx";

export function OfferDisplayCard() {
  const { t } = useTranslation();
  return (
    <Card header={t("Display")}>
      <ColourField label={t("Color")} placeholder={t("SelectOne")} />
    </Card>
  );
}
