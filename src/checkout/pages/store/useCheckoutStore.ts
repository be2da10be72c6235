// How the checkout's pages reach what their layout holds.
import { createContext, useContext } from "react";
import { useStore } from "zustand";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import type { Product } from "../../../../contracts/records/Product.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { CheckoutActions, CheckoutState, TessaroCheckoutStore } from "./createCheckoutStore.ts";

type Lookup<Found> = (id: string | null | undefined) => Found | null | undefined;

export interface CheckoutLayoutContext {
  store: TessaroCheckoutStore;
  posSettings: PosSettings | null;
  branch: Branch;
  /** What the branch offers; empty while loading. The lookups find the items of every branch. */
  services: Service[];
  products: Product[];
  packages: CataloguePackage[];
  getServiceById: Lookup<Service>;
  getProductById: Lookup<Product>;
  getPackageById: Lookup<CataloguePackage>;
}

export const CheckoutContext = createContext<CheckoutLayoutContext | null>(null);

/** Apart from the rest, so that readers of the store are not drawn again with every new catalogue. */
export const CheckoutStoreContext = createContext<TessaroCheckoutStore | null>(null);

export const useCheckoutContext = (): CheckoutLayoutContext => requireLayout(useContext(CheckoutContext));

export const useCheckoutStoreApi = (): TessaroCheckoutStore =>
  requireLayout(useContext(CheckoutStoreContext));

/** The selector must not build a new object each time. */
export const useCheckoutStore = <Selected>(select: (state: CheckoutState) => Selected): Selected =>
  useStore(useCheckoutStoreApi(), select);

/** The actions never change, so this draws nothing again. */
export const useCheckoutActions = (): CheckoutActions => useCheckoutStoreApi().getInitialState();

function requireLayout<Value>(value: Value | null): Value {
  if (value === null) throw new Error("Missing TessaroCheckoutStoreProvider");
  return value;
}
