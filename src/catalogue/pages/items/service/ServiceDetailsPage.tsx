/*
 * Lays out the form on which one service is created or edited, and tells the generic
 * `CatalogueRecordPage` how to handle services. `EDITOR` brings the defaults, the schema and the
 * conversions of `serviceForm.ts`; the cards are its children and work on the form's values, not
 * on a service passed to them. The page keeps no state and decides one thing by itself: where the
 * promotion card stands for the width of the screen.
 */
import { useTranslation } from "react-i18next";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Service } from "../../../../../contracts/records/Service.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { SERVICE_LIST } from "../../../records/useServices.ts";
import { BranchesCard } from "../../details/BranchesCard.tsx";
import { type CatalogueEditor, CatalogueRecordPage } from "../../details/CatalogueRecordPage.tsx";
import { ColourField } from "../../details/ColourField.tsx";
import styles from "../../details/editors.module.css";
import { nameCopy } from "../../details/nameCopy.ts";
import { StatusTabs } from "../../details/StatusTabs.tsx";
import { ItemDetailsCard } from "../ItemDetailsCard.tsx";
import { ITEM_FIELD_NAMES, PRICED_JOINS, picturesFor } from "../itemForms.ts";
import { PriceFields } from "../PriceFields.tsx";
import { PromotionFields } from "../PromotionFields.tsx";
import { RichDescriptionField } from "../RichDescriptionField.tsx";
import { BookingConstraintFields } from "./BookingConstraintFields.tsx";
import { ServiceSchedulingSection } from "./ServiceSchedulingSection.tsx";
import {
  completeService,
  DEFAULT_SERVICE,
  SERVICE_PRICE_STRATEGY_OPTIONS,
  serviceFormSchema,
  withMemberCondition,
} from "./serviceForm.ts";

/**
 * `toForm` turns missing members into null, so the form begins with either no condition or a list.
 * `complete` tidies the names of the service and its variants, beside the steps for promotion and
 * tags. In `fieldNames` the entry for `discountValue` has to follow the spread, or a shared one of
 * the same key would win.
 */
const EDITOR: CatalogueEditor<Service> = {
  list: SERVICE_LIST,
  type: CATALOGUE_TYPE.SERVICE,
  createRoute: ROUTES.CATALOGUES_SERVICES_CREATE,
  detailsRoute: ROUTES.CATALOGUES_SERVICES_DETAILS,
  i18nName: "Service",
  i18nList: "Services",
  i18nCreate: "CreateService",
  defaults: DEFAULT_SERVICE,
  copy: nameCopy,
  toForm: withMemberCondition,
  complete: completeService,
  form: {
    schema: serviceFormSchema,
    joins: PRICED_JOINS,
    fieldNames: { ...ITEM_FIELD_NAMES, discountValue: "DiscountValue" },
    pictures: picturesFor("ServiceImage"),
    validatesAtOnce: true,
  },
};

export function ServiceDetailsPage() {
  const { t } = useTranslation();
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  // Made once and placed in one of two spots: under the pricing card in the same column, or beside
  // that column on a large screen. Crossing the breakpoint moves it to another parent, so React
  // mounts it anew and state held inside it is lost.
  const promotion = (
    <Card header={t("Promotion")}>
      <Stack>
        <PromotionFields i18nAmountLabel="DiscountValue" />
      </Stack>
    </Card>
  );
  // `BranchesCard` stands here whatever the number of branches, since it also carries the display
  // colour and the booking conditions.
  return (
    <CatalogueRecordPage editor={EDITOR}>
      <StatusTabs />
      <ItemDetailsCard
        header={t("ServiceDetails")}
        pictureLabel={t("AddServiceImage")}
        nameExample={t("TheFabulousService")}
        referenceExample="fab1123"
      >
        <RichDescriptionField placeholder={t("Some description about this service ...")} />
      </ItemDetailsCard>
      <ServiceSchedulingSection />
      <div className={styles.cards}>
        <div className={styles.cardColumn}>
          <Card header={t("Pricing")}>
            <Stack>
              <PriceFields options={SERVICE_PRICE_STRATEGY_OPTIONS} />
            </Stack>
          </Card>
          {!isLargeScreen && promotion}
          <BranchesCard lastFields={<BookingConstraintFields />}>
            <ColourField label={t("DisplayColour")} placeholder={t("ChooseOne")} />
          </BranchesCard>
        </div>
        {isLargeScreen && promotion}
      </div>
    </CatalogueRecordPage>
  );
}
