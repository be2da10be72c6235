/*
 * Classifies levels that may be absent: null and undefined count neither as viewable nor as no
 * access, which takes a stored NO_ACCESS.
 */
import { PERMISSION_LEVEL } from "../../../contracts/permissions.ts";

type Level = number | null | undefined;

export const isPermissionLevelSet = (level: Level): level is number => level !== null && level !== undefined;

export const hasViewLevel = (level: Level): boolean =>
  isPermissionLevelSet(level) && level >= PERMISSION_LEVEL.VIEW;

export const isNoAccessLevel = (level: Level): boolean => level === PERMISSION_LEVEL.NO_ACCESS;
