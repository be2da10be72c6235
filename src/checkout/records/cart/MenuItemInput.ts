import type { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CatalogueVariant } from "../../../../contracts/records/CatalogueItem.ts";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import type { Product } from "../../../../contracts/records/Product.ts";
import type { CustomerCreditItem, CustomerVoucher } from "../../../../contracts/records/Redeemables.ts";
import type { RewardProgram } from "../../../../contracts/records/RewardProgram.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { Discount, Voucher } from "../../../../contracts/records/Voucher.ts";

/** What a tile, the variant picker or the customer's panel hands to the cart. */
export interface MenuItemInput {
  classification: CATALOGUE_TYPE;
  service?: Service;
  product?: Product;
  orvellaPackage?: CataloguePackage;
  voucher?: Voucher;
  discount?: Discount;
  redeemableCreditItem?: CustomerCreditItem;
  /** The customer's credit that the redemption draws on. */
  redeemPackageId?: string;
  redeemableVoucherItem?: CustomerVoucher;
  /** The amount of a balance or credit top-up. */
  topUpValue?: number;
  option?: {
    variant?: CatalogueVariant;
    packageRedeem?: boolean;
    /** The voucher is used, not given away. */
    voucherRedeem?: boolean;
    defaultCurrency?: string;
    commissionPattern?: CommissionPattern | null;
    rewardProgram?: RewardProgram | null;
  };
}
