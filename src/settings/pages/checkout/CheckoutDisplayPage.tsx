/*
 * Lets a user choose whether the till's tiles show text only or images too, kept as the single
 * field tileDisplayMode of the till's settings. DisplayForm hands the default, the schema and the
 * field's name to PosSettingsForm, which loads and saves the record.
 */
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormSelect } from "../../../design-system/forms/FormSelect.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { displaySchema } from "./checkoutSchemas.ts";
import { PosSettingsForm } from "./PosSettingsForm.tsx";

/**
 * The values must match the enum in displaySchema, or the form would refuse the choice.
 */
const TILE_DISPLAY_MODES = [
  { value: "text", i18nLabel: "TextOnly" },
  { value: "image", i18nLabel: "WithImages" },
];

export const CheckoutDisplayPage = settingsPage(ROUTES.SETTINGS_CHECKOUT_DISPLAY, DisplayForm);

function DisplayForm() {
  const { t } = useTranslation();
  return (
    <PosSettingsForm
      href={ROUTES.SETTINGS_CHECKOUT_DISPLAY}
      title={t("Display")}
      defaults={{ tileDisplayMode: "text" }}
      schema={displaySchema}
      fieldNames={{ tileDisplayMode: "Display" }}
    >
      <Card header={t("Display")}>
        <FormSelect
          name="tileDisplayMode"
          i18nName="Display"
          aria-label={t("Display")}
          items={TILE_DISPLAY_MODES}
        />
      </Card>
    </PosSettingsForm>
  );
}
