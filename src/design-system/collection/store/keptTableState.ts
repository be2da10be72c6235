// The part of a table's state that outlives a reload. A selection does not: it belongs to one look at the list.
import * as z from "zod/mini";
import { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import type { CollectionState } from "./CollectionState.ts";
import type { TableState } from "./TableState.ts";

/** What the kit's own tables keep. */
export const pickKitTableState = (state: TableState) => ({
  t_columnOrder: state.t_columnOrder,
  t_columnVisibility: state.t_columnVisibility,
  t_columnPinning: state.t_columnPinning,
});

/** What list pages keep, beside fields of their own. */
export const pickPersistedTableState = (state: CollectionState) => ({
  t_columnOrder: state.t_columnOrder,
  t_columnVisibility: state.t_columnVisibility,
  t_columnSizing: state.t_columnSizing,
  t_sorting: state.t_sorting,
  ec_isFilterOpen: state.ec_isFilterOpen,
  ec_filterText: state.ec_filterText,
  ec_filterQuery: state.ec_filterQuery,
  viewMode: state.viewMode,
  cardGridSize: state.cardGridSize,
  cv_views: state.cv_views,
  cv_activeViewId: state.cv_activeViewId,
});

const columnOrder = z.nullable(z.array(z.string()));
const columnVisibility = z.nullable(z.record(z.string(), z.boolean()));
const sorting = z.array(z.object({ id: z.string(), desc: z.boolean(), i18nLabel: z.optional(z.string()) }));
const filterQuery = z.object({
  operation: z.enum(["and", "or"]),
  tokens: z.array(
    z.object({
      propertyKey: z.string(),
      operator: z.string(),
      value: z.optional(z.union([z.string(), z.number()])),
      valueLabel: z.optional(z.string()),
      filterExpression: z.optional(z.string()),
    }),
  ),
});
const viewMode = z.enum(VIEW_MODE);
const cardGridSize = z.enum(CARD_GRID_SIZE);

const view = z.object({
  viewId: z.string(),
  name: z.string(),
  snapshot: z.object({
    t_columnOrder: columnOrder,
    t_columnVisibility: columnVisibility,
    t_sorting: sorting,
    ec_filterText: z.string(),
    ec_filterQuery: filterQuery,
    viewMode,
    cardGridSize,
  }),
  sortOrder: z.number(),
  createdAt: z.number(),
  updatedAt: z.number(),
});

const keptFields = {
  t_columnOrder: columnOrder,
  t_columnVisibility: columnVisibility,
  t_columnSizing: z.nullable(z.record(z.string(), z.number())),
  t_columnPinning: z.object({ left: z.array(z.string()), right: z.array(z.string()) }),
  t_sorting: sorting,
  ec_isFilterOpen: z.boolean(),
  ec_filterText: z.string(),
  ec_filterQuery: filterQuery,
  viewMode,
  cardGridSize,
  cv_views: z.array(view),
  cv_activeViewId: z.nullable(z.string()),
};

type KeptField = keyof typeof keptFields;
type KeptState = Pick<CollectionState, KeptField>;

/** Fields that are missing or damaged are left out. */
export function readKeptTableState(stored: unknown): Partial<KeptState> {
  const read = Object.entries(keptFields).flatMap(([field, schema]) => {
    const { success, data } = schema.safeParse(Reflect.get(Object(stored), field));
    return success ? [[field, data]] : [];
  });
  return Object.fromEntries(read);
}
