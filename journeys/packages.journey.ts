/*
 * Runs the journey that followCatalogueItem defines, here for packages.
 */
import { followCatalogueItem } from "./followCatalogueItem.ts";

followCatalogueItem("package");
