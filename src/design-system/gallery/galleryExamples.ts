/*
 * Finds the example files and keeps a loader for each under the name of its control, so that a
 * file is fetched only when its examples are asked for.
 */
import type { ComponentType } from "react";

/** The examples of one control by their names. */
export type GalleryExamples = Record<string, ComponentType>;

const files = import.meta.glob<GalleryExamples>("/src/**/*.gallery.tsx");
const loaders = new Map(Object.entries(files).map(([path, load]) => [controlOf(path), load]));

export const GALLERY_CONTROLS = [...loaders.keys()].sort();

export async function loadExamples(control: string): Promise<GalleryExamples> {
  const load = loaders.get(control);
  if (load === undefined) throw new Error(`No file is called ${control}.gallery.tsx`);
  return load();
}

function controlOf(path: string): string {
  // Cuts off folders and ending: `/src/a/Button.gallery.tsx` becomes `Button`.
  return path.replace(/^.*\/|\.gallery\.tsx$/g, "");
}
