/** For editors that serve two forms: one holds the website's settings at its root, the other inside `path`. */
export interface SettingsPathProps {
  path?: string | undefined;
}

export const fieldAt = (path: string | undefined, field: string): string =>
  path ? `${path}.${field}` : field;
