/** What files are kept for. */
export const MEDIA_PURPOSE_OPTIONS = [
  { value: "all", i18nLabel: "AllPurposes", iconName: "filter" },
  { value: "ProfilePic", i18nLabel: "ProfilePic", iconName: "member" },
  { value: "ServiceImage", i18nLabel: "ServiceImage", iconName: "service" },
  { value: "DiscountImage", i18nLabel: "DiscountImage", iconName: "discount" },
  { value: "VoucherImage", i18nLabel: "VoucherImage", iconName: "voucher" },
  { value: "PackageImage", i18nLabel: "PackageImage", iconName: "package" },
  { value: "ProductImage", i18nLabel: "ProductImage", iconName: "product" },
  { value: "BranchImage", i18nLabel: "BranchImage", iconName: "branch" },
  { value: "BusinessLogo", i18nLabel: "BusinessLogo", iconName: "business" },
  { value: "BusinessImage", i18nLabel: "BusinessImage", iconName: "image" },
  { value: "BundleImage", i18nLabel: "BundleImage", iconName: "package" },
  { value: "NoteImage", i18nLabel: "NoteImage", iconName: "note" },
  { value: "ExpenseReceipt", i18nLabel: "ExpenseReceipt", iconName: "receipt" },
] as const;
