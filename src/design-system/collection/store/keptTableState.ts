// The part of a table's state that outlives a reload. A selection does not: it belongs to one look at the list.
import * as z from "zod/mini";
import { pickChanges } from "../../forms/pickChanges.ts";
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

/** What list pages keep. */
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

/**
 * Null is a valid value here and means that no order has been set, so it is kept and not taken for
 * damage.
 */
const columnOrder = z.nullable(z.array(z.string()));
const columnVisibility = z.nullable(z.record(z.string(), z.boolean()));
/**
 * An array is valid only as a whole: one entry without `desc` drops the entire sorting.
 */
const sorting = z.array(z.object({ id: z.string(), desc: z.boolean(), i18nLabel: z.optional(z.string()) }));
/**
 * `operator` may be any string, but `operation` only one of the two. One bad token fails the whole
 * query.
 */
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

/**
 * A snapshot has no tolerant fields, unlike the state below. Since `cv_views` is checked as one
 * array, a single damaged view leaves out all of them.
 */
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

/**
 * Turns a failed check into undefined, so that one bad field does not fail the object around it.
 * From `{ t_sorting: "name", viewMode: "list" }` only the view mode remains.
 */
const kept = <Schema extends z.core.SomeType>(schema: Schema) => z.catch(z.optional(schema), undefined);

/**
 * Covers the fields of both pick functions above: pins come from the kit's tables, widths and
 * filters from list pages. `z.object` strips keys it does not list, so a field added to a pick
 * function must be added here too, or it is written but never read back.
 */
const keptState = z.object({
  t_columnOrder: kept(columnOrder),
  t_columnVisibility: kept(columnVisibility),
  t_columnSizing: kept(z.nullable(z.record(z.string(), z.number()))),
  t_columnPinning: kept(z.object({ left: z.array(z.string()), right: z.array(z.string()) })),
  t_sorting: kept(sorting),
  ec_isFilterOpen: kept(z.boolean()),
  ec_filterText: kept(z.string()),
  ec_filterQuery: kept(filterQuery),
  viewMode: kept(viewMode),
  cardGridSize: kept(cardGridSize),
  cv_views: kept(z.array(view)),
  cv_activeViewId: kept(z.nullable(z.string())),
});

/** Fields that are missing or damaged are left out. */
export const readKeptTableState = (stored: unknown): Partial<CollectionState> =>
  pickChanges<Partial<CollectionState>>({}, keptState.safeParse(stored).data ?? {});
