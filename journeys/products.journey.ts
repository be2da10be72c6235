/*
 * Runs the shared journey through a catalogue item for products.
 */
import { followCatalogueItem } from "./followCatalogueItem.ts";

followCatalogueItem("product");
