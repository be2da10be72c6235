/*
 * Sets up the page on which a package is created or edited. EDITOR tells the shared record page
 * which list, routes, texts, defaults and rules belong to packages, and that page wraps the cards
 * below it. The cards take no record as a prop: they read and write the surrounding form by field
 * name, so the names used here must match those in packageFormSchema. The pricing card also keeps
 * the amount in step with the strategy.
 */
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE, PRICE_STRATEGY } from "../../../../../contracts/catalogue.ts";
import type { CataloguePackage } from "../../../../../contracts/records/CataloguePackage.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FormNumberField } from "../../../../design-system/forms/FormNumberField.tsx";
import { FormTextField } from "../../../../design-system/forms/FormTextField.tsx";
import { PACKAGE_LIST } from "../../../records/usePackages.ts";
import { BranchesCard } from "../../details/BranchesCard.tsx";
import { type CatalogueEditor, CatalogueRecordPage } from "../../details/CatalogueRecordPage.tsx";
import styles from "../../details/editors.module.css";
import { nameCopy } from "../../details/nameCopy.ts";
import { StatusTabs } from "../../details/StatusTabs.tsx";
import { ItemDetailsCard } from "../ItemDetailsCard.tsx";
import { ITEM_FIELD_NAMES, picturesFor, withTags } from "../itemForms.ts";
import { StrategySelect } from "../StrategySelect.tsx";
import { PackageItemsSection } from "./PackageItemsSection.tsx";
import { PackageSettingsSection } from "./PackageSettingsSection.tsx";
import {
  DEFAULT_PACKAGE_FORM,
  PACKAGE_JOINS,
  PACKAGE_PRICE_STRATEGY_OPTIONS,
  packageFormSchema,
  withPackageDefaults,
} from "./packageForm.ts";

/**
 * Kept outside the component, so the page gets the same object on each render and picturesFor runs
 * once, when the module loads. The defaults, toForm, schema and joins come from packageForm.ts and
 * have to agree with one another: a field added to one of them often needs a place in the others.
 */
const EDITOR: CatalogueEditor<CataloguePackage> = {
  list: PACKAGE_LIST,
  type: CATALOGUE_TYPE.PACKAGE,
  createRoute: ROUTES.CATALOGUES_PACKAGES_CREATE,
  detailsRoute: ROUTES.CATALOGUES_PACKAGES_DETAILS,
  i18nName: "Package",
  i18nList: "Packages",
  i18nCreate: "CreatePackage",
  defaults: DEFAULT_PACKAGE_FORM,
  showsSavedName: true,
  copy: nameCopy,
  toForm: withPackageDefaults,
  complete: withTags,
  form: {
    schema: packageFormSchema,
    joins: PACKAGE_JOINS,
    fieldNames: ITEM_FIELD_NAMES,
    pictures: picturesFor("PackageImage"),
    validatesAtOnce: true,
  },
};

export function PackageDetailsPage() {
  const { t } = useTranslation();
  return (
    <CatalogueRecordPage editor={EDITOR}>
      <StatusTabs />
      <ItemDetailsCard
        header={t("PackageDetails")}
        pictureLabel={t("AddPackageImage")}
        nameExample={t("10XHaircut")}
        referenceExample="MY-PACKAGE-01"
      >
        <FormTextField
          name="description"
          isMultiline
          optional
          label={t("Description")}
          placeholder={t("NeedValidStudentID")}
        />
      </ItemDetailsCard>
      <PackageSettingsSection />
      <PackagePricingSection />
      <PackageItemsSection />
      <BranchesCard />
    </CatalogueRecordPage>
  );
}

function PackagePricingSection() {
  const { t } = useTranslation();
  const { setValue } = useFormContext<CataloguePackage>();
  // Watched rather than read once, because the price field has to appear or go as soon as the
  // strategy changes.
  const strategy = useWatch<CataloguePackage, "priceStrategy">({ name: "priceStrategy" });

  /** The checkout charges the amount, whatever the strategy. */
  function dropPrice(chosen: PRICE_STRATEGY) {
    // Going back to a fixed price does not bring the old amount back: 50 becomes 0 on choosing
    // free, and is still 0 when fixed is chosen again. The new amount is validated at once, since
    // the number field is gone from the card by then.
    if (chosen === PRICE_STRATEGY.free)
      setValue("price_amount", 0, { shouldDirty: true, shouldValidate: true });
  }

  return (
    <Card header={t("Pricing")}>
      <div className={styles.pair}>
        <StrategySelect options={PACKAGE_PRICE_STRATEGY_OPTIONS} onChosen={dropPrice} />
        {strategy === PRICE_STRATEGY.fixed && (
          <FormNumberField name="price_amount" i18nLabel="DefaultPrice" unit="money" isRequired />
        )}
      </div>
    </Card>
  );
}
