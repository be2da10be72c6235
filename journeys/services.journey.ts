/*
 * Runs the shared journey of a catalogue item for a service.
 */
import { followCatalogueItem } from "./followCatalogueItem.ts";

followCatalogueItem("service");
