/*
 * Lays out the form on which one product is created or edited, and tells the generic
 * `CatalogueRecordPage` how to handle products. `EDITOR` brings the record hook, the schema and
 * the conversions of `productForm.ts`; the cards are passed as children. No card is handed the
 * product itself: the fields refer to form values by name, and the inventory section reads its
 * counts from the form too. The page itself looks at two things, the route's `id` and the branches
 * in the app context, to decide on the inventory log and the branches card.
 */
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Product } from "../../../../../contracts/records/Product.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useProductDetails } from "../../../records/useProductDetails.ts";
import { PRODUCT_LIST } from "../../../records/useProducts.ts";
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
import { ProductInventorySection } from "./ProductInventorySection.tsx";
import {
  applyProductEdit,
  completeProduct,
  DEFAULT_PRODUCT_FORM,
  PRODUCT_PRICE_STRATEGY_OPTIONS,
  productFormSchema,
  withBranchEntries,
} from "./productForm.ts";

/**
 * It stands outside the component, so each render passes the same object, and with it the same
 * `useRecord` hook. Three conversions matter for the stock. `toForm` gives a stored product
 * without branch levels a 0 for each branch. `applyEdit` lays the edit over a fresh copy and
 * compares typed counts with what is stored there. `complete` folds the typed counts into the
 * stock and takes `typedCounts` out.
 */
const EDITOR: CatalogueEditor<Product> = {
  list: PRODUCT_LIST,
  type: CATALOGUE_TYPE.PRODUCT,
  createRoute: ROUTES.CATALOGUES_PRODUCTS_CREATE,
  detailsRoute: ROUTES.CATALOGUES_PRODUCTS_DETAILS,
  i18nName: "Product",
  i18nList: "Products",
  i18nCreate: "CreateProduct",
  defaults: DEFAULT_PRODUCT_FORM,
  useRecord: useProductRecord,
  copy: nameCopy,
  toForm: withBranchEntries,
  applyEdit: applyProductEdit,
  complete: completeProduct,
  form: {
    schema: productFormSchema,
    joins: PRICED_JOINS,
    fieldNames: ITEM_FIELD_NAMES,
    pictures: picturesFor("ProductImage"),
  },
};

/**
 * Renames `product` to `record` and passes everything else on as it comes. It has to stay a
 * function declaration: `EDITOR` refers to it further up, and a `const` here would throw as the
 * module loads.
 */
function useProductRecord(productId: string | undefined) {
  const { product, ...reading } = useProductDetails({ productId });
  return { record: product, ...reading };
}

export function ProductDetailsPage() {
  const { t } = useTranslation();
  // Undefined on a route without this parameter, which the inventory section is told to take as a
  // new product, with no log to show.
  const { id } = useParams();
  // Missing branches count as none, so the branches card stays away then, as it does for a single
  // branch.
  const branches = useAppContext().branches ?? [];
  return (
    <CatalogueRecordPage editor={EDITOR}>
      <StatusTabs />
      <ItemDetailsCard
        header={t("ProductDetails")}
        pictureLabel={t("AddProductImage")}
        nameExample={t("TheFabulousProduct")}
        referenceExample="fab2223"
        lastFields={<ColourField label={t("ProductDisplayColour")} placeholder={t("ChooseOne")} />}
      >
        <div className={styles.pair}>
          <FormTextField name="productBrand" optional label={t("Brand")} placeholder={t("Amazing Brand")} />
          <FormTextField
            name="productCategory"
            optional
            label={t("Category")}
            placeholder={t("Amazing Category")}
          />
        </div>
        <RichDescriptionField placeholder={t("Some description about this product ...")} />
        <FormTextField
          name="description2"
          isMultiline
          optional
          label={t("Description2")}
          placeholder={t("Some internal description about this product ...")}
        />
      </ItemDetailsCard>
      <div className={styles.cards}>
        <div className={styles.cardColumn}>
          <Card header={t("Pricing")}>
            <Stack>
              <PriceFields options={PRODUCT_PRICE_STRATEGY_OPTIONS} />
              <Text $preset="h5">{t("Promotion")}</Text>
              <PromotionFields i18nAmountLabel="DiscountAmount" />
            </Stack>
          </Card>
          {branches.length > 1 && <BranchesCard />}
        </div>
        <ProductInventorySection create={id === undefined} />
      </div>
    </CatalogueRecordPage>
  );
}
