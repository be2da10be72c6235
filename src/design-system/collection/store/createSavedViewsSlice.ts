// Named snapshots of a collection's layout and filters.
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import {
  applyViewSnapshot,
  DEFAULT_VIEW_SNAPSHOT,
  isViewSnapshotChanged,
  type SavedTableView,
  type TableViewSnapshot,
  takeViewSnapshot,
} from "../logic/viewSnapshots.ts";
import type { SavedViews, SavedViewsSlice, SavedViewsTools } from "./CollectionState.ts";

/**
 * An initial active view is only marked as such; its snapshot is not applied here.
 */
export function createSavedViewsSlice({ set, get }: SavedViewsTools, initial?: SavedViews): SavedViewsSlice {
  const change = (label: keyof SavedViewsSlice, changes: Partial<SavedViewsSlice>) =>
    set((state) => void Object.assign(state, changes), false, label);
  // The state changes first, because the callback gets the views and the active id as read
  // afterwards. Its result is not awaited. Selecting and reverting use plain `change`, so a newly
  // selected id goes out with the next change that persists.
  const changeAndPersist: typeof change = (label, changes) => {
    change(label, changes);
    const { cv_views: views, cv_activeViewId: activeViewId, cv_onViewsPersist } = get();
    cv_onViewsPersist?.({ views, activeViewId });
  };
  const findView = (viewId: string | null) => get().cv_views.find((view) => view.viewId === viewId);
  // Returns a new list in which only the named view is replaced. `updatedAt` stands last, so an
  // edit cannot set it. An unknown id leaves every view as it was.
  const editView = (viewId: string, edit: Partial<SavedTableView>) =>
    get().cv_views.map((view) =>
      view.viewId === viewId ? { ...view, ...edit, updatedAt: nowInSeconds() } : view,
    );
  const createView = (name: string, snapshot: TableViewSnapshot): SavedTableView => {
    const now = nowInSeconds();
    // Puts the view at the end: beside three views numbered 0 to 2 it gets 3.
    const sortOrder = get().cv_views.length;
    return { viewId: createRandomId(), name, snapshot, sortOrder, createdAt: now, updatedAt: now };
  };

  return {
    cv_views: initial?.views ?? [],
    cv_activeViewId: initial?.activeViewId ?? null,
    cv_hasUnsavedChanges: false,

    cv_setViews(views, activeViewId) {
      // Compares the layout now on screen with the active view but does not alter it. If the
      // active id is not among the views, nothing counts as unsaved.
      const active = views.find(({ viewId }) => viewId === activeViewId);
      change("cv_setViews", {
        cv_views: views,
        cv_activeViewId: activeViewId,
        cv_hasUnsavedChanges: active !== undefined && isViewSnapshotChanged(get(), active.snapshot),
      });
    },
    cv_selectView(viewId) {
      change("cv_selectView", { cv_activeViewId: viewId, cv_hasUnsavedChanges: false });
      // Null goes back to the default layout. An id that no view has becomes the active one, but
      // the layout stays as it is.
      const snapshot = viewId === null ? DEFAULT_VIEW_SNAPSHOT : findView(viewId)?.snapshot;
      if (snapshot) applyViewSnapshot(set, snapshot);
    },
    cv_saveAsNewView(name) {
      const view = createView(name, takeViewSnapshot(get()));
      changeAndPersist("cv_saveAsNewView", {
        cv_views: [...get().cv_views, view],
        cv_activeViewId: view.viewId,
        cv_hasUnsavedChanges: false,
      });
    },
    // Replaces the snapshot alone; name, id and order stay. Without an active view it does nothing
    // and persists nothing.
    cv_saveCurrentView() {
      const active = findView(get().cv_activeViewId);
      if (!active) return;
      changeAndPersist("cv_saveCurrentView", {
        cv_views: editView(active.viewId, { snapshot: takeViewSnapshot(get()) }),
        cv_hasUnsavedChanges: false,
      });
    },
    cv_renameView: (viewId, name) =>
      changeAndPersist("cv_renameView", { cv_views: editView(viewId, { name }) }),
    cv_deleteView(viewId) {
      const isActive = get().cv_activeViewId === viewId;
      // Spreading `false` adds no keys, so deleting another view leaves the active one and its
      // unsaved mark alone. The layout on screen stays in either case.
      changeAndPersist("cv_deleteView", {
        cv_views: get().cv_views.filter((view) => view.viewId !== viewId),
        ...(isActive && { cv_activeViewId: null, cv_hasUnsavedChanges: false }),
      });
    },
    cv_duplicateView(viewId) {
      const original = findView(viewId);
      if (!original) return;
      // Copies what the original has saved, not what is on screen, and the copy does not become
      // active.
      const copy = createView(`${original.name} (copy)`, takeViewSnapshot(original.snapshot));
      changeAndPersist("cv_duplicateView", { cv_views: [...get().cv_views, copy] });
    },
    cv_revertView() {
      const active = findView(get().cv_activeViewId);
      if (!active) return;
      change("cv_revertView", { cv_hasUnsavedChanges: false });
      applyViewSnapshot(set, active.snapshot);
    },
    // `viewIds` has to name every view that is to stay, since the new list is built from it alone.
    // Unknown ids fall out before the numbering, so c, x, a with no view x gives c 0 and a 1.
    cv_reorderViews: (viewIds) =>
      changeAndPersist("cv_reorderViews", {
        cv_views: viewIds
          .flatMap((viewId) => findView(viewId) ?? [])
          .map((view, sortOrder) => ({ ...view, sortOrder })),
      }),
  };
}
