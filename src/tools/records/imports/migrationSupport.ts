// What can be imported from where. Ids are compared exactly as they are written.
import type { QueryClient } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import type { MigrationFormat } from "./describeFormats.ts";
import { MIGRATION_DATA_TYPES, type MigrationDataType } from "./MIGRATION_DATA_TYPES.ts";
import { MIGRATION_FORMATS } from "./MIGRATION_FORMATS.ts";
import { MIGRATION_SOURCES, type MigrationSource } from "./MIGRATION_SOURCES.ts";

/**
 * A map finds only the entries themselves. Indexing the object with any string, such as
 * "constructor", could find something inherited.
 */
export const findMigrationDataType = (id: string): MigrationDataType | undefined =>
  new Map<string, MigrationDataType>(Object.entries(MIGRATION_DATA_TYPES)).get(id);

/** Has all that an import changes read again. */
export function refreshImported(
  queryClient: QueryClient,
  { businessId, dataType }: { businessId: string; dataType: string },
): void {
  // It also makes the tags that its records carry.
  void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.tags.list(businessId) });
  // With an unknown type only the tags are read again.
  findMigrationDataType(dataType)?.refresh(queryClient);
}

export const getEnabledMigrationSources = (): MigrationSource[] =>
  MIGRATION_SOURCES.filter(({ enabled }) => enabled);

/**
 * Keeps the order of the tiles. An unknown id gives an empty list, and a source that is not
 * enabled is still looked up.
 */
export const getMigrationDataTypesOf = (sourceId: string): MigrationDataType[] =>
  findSource(sourceId)?.supportedDataTypes.map((id) => MIGRATION_DATA_TYPES[id]) ?? [];

export const isMigrationDataTypeSupported = (sourceId: string, dataTypeId: string): boolean =>
  getMigrationDataTypesOf(sourceId).some(({ id }) => id === dataTypeId);

/**
 * Empty for an unknown id, so that callers can show it without a check.
 */
export const getMigrationSourceName = (sourceId: string): string => findSource(sourceId)?.name ?? "";

/**
 * The key joins both ids, as in "tunai:customers"; a pair without a format gives undefined.
 */
export const getMigrationFormat = (sourceId: string, dataTypeId: string): MigrationFormat | undefined =>
  MIGRATION_FORMATS[`${sourceId}:${dataTypeId}`];

const findSource = (sourceId: string) => MIGRATION_SOURCES.find(({ id }) => id === sourceId);
