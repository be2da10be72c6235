export interface Address {
  address1?: string;
  address2?: string;
  city?: string;
  postalCode?: string;
  province?: string;
  country?: string;
}
