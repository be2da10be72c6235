/** Lets the maker's staff act inside a business until it expires. Issued to them, and typed in as Base64. */
export interface OverrideToken {
  businessId: string;
  /** Unix seconds. */
  expiredAt: number;
  tokenId?: string;
}
