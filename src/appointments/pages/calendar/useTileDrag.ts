// The one drag of a grid. Tiles know nothing of it: they carry `data-tile`, and their column or cell `data-place`.
import { type RefObject, useEffect, useState } from "react";
import { shallow } from "zustand/shallow";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import type { DeviceBooking } from "../../records/BookingFormValues.ts";

interface TileDrag {
  event: DeviceBooking;
  /** The columns or cells, counted row by row, where it began and where the pointer is. */
  from: number;
  place: number;
  /** In px, snapped. */
  deltaY: number;
}

export interface DragArea {
  /** Is divided evenly into the places, and lies in the element that scrolls. */
  areaRef: RefObject<HTMLElement | null>;
  columns: number;
  rows: number;
  findEvent(key: string, place: number): DeviceBooking | undefined;
  /** How far down a tile goes for the pointer's way, both in px. Without it, only the place counts. */
  snapY?(event: DeviceBooking, distance: number): number;
  /** Only for what has moved within the grid. */
  onDrop(drag: TileDrag): void;
}

/** A hand that presses slips by less, in px. */
const SLIP = 10;
const TOUCH_DELAY_MS = 250;
const TOUCH_TOLERANCE = 20;
/** The grid scrolls by this step a frame while the pointer is that near to its edge, in px. */
const SCROLL_STEP = 10;
const SCROLL_EDGE = 24;

/** Whoever calls it is drawn again at every step of the drag, so that should be nothing but the moving tile. */
export function useTileDrag(area: DragArea): TileDrag | undefined {
  const [drag, setDrag] = useState<TileDrag>();
  const readArea = useStableCallback(() => area);
  const { areaRef } = area;

  useEffect(() => {
    const element = areaRef.current;
    if (!element) return;
    const mounted = new AbortController();
    const { signal } = mounted;
    let press: ReturnType<typeof followPress> | undefined;
    const show = (next?: TileDrag) => setDrag((shown) => (shallow(shown, next) ? shown : next));

    function onPointerDown(down: PointerEvent) {
      press?.stop();
      const tile = down.target instanceof Element ? down.target.closest<HTMLElement>("[data-tile]") : null;
      const isMain = down.isPrimary && down.button === 0;
      press = element && tile && isMain ? followPress(down, { element, tile, readArea, show }) : undefined;
    }

    function holdBack(event: Event) {
      if (!press?.hasLifted() || !event.cancelable) return;
      // Neither a click by the keyboard nor the one that the press itself makes.
      if (event.type === "click" && (event as MouseEvent).detail === 0) return;
      event.preventDefault();
      if (event.type === "click") event.stopPropagation();
    }

    element.addEventListener("pointerdown", onPointerDown, { signal });
    // A finger that drags does not scroll, and what letting go means is decided here alone.
    for (const type of ["touchmove", "touchend", "contextmenu", "click"]) {
      element.addEventListener(type, holdBack, { signal, passive: false, capture: true });
    }
    return () => {
      mounted.abort();
      press?.stop();
    };
  }, [areaRef, readArea]);

  return drag;
}

interface Press {
  element: HTMLElement;
  tile: HTMLElement;
  readArea(): DragArea | undefined;
  show(drag?: TileDrag): void;
}

function followPress(down: PointerEvent, { element, tile, readArea, show }: Press) {
  const pressed = new AbortController();
  const key = tile.dataset.tile ?? "";
  const from = Number(tile.closest<HTMLElement>("[data-place]")?.dataset.place);
  const scroller = element.closest("[data-scroller]") ?? element;
  const startY = down.clientY - element.getBoundingClientRect().top;
  const isTouch = down.pointerType === "touch";
  const timer = isTouch ? setTimeout(begin, TOUCH_DELAY_MS) : undefined;
  let pointer = down;
  let event: DeviceBooking | undefined;
  let hasMoved = false;
  let frame = 0;

  function begin() {
    event = readArea()?.findEvent(key, from);
    if (!event) return stop();
    tile.dataset.dragged = "";
    follow();
  }

  function follow() {
    show(measure());
    scrollAtEdge(scroller, pointer, down);
    frame = requestAnimationFrame(follow);
  }

  /** A tile beside the grid is back in its place. */
  function measure(): TileDrag | undefined {
    const area = readArea();
    if (!event || !area) return undefined;
    const box = element.getBoundingClientRect();
    const column = Math.floor(((pointer.clientX - box.left) / box.width) * area.columns);
    const row = Math.floor(((pointer.clientY - box.top) / box.height) * area.rows);
    const isInside = isWithin(pointer, box) && isWithin(pointer, scroller.getBoundingClientRect());
    const isAway = isInside && (hasMoved || distanceTo(pointer) >= SLIP);
    const place = isAway ? row * area.columns + column : from;
    const deltaY = (isAway && area.snapY?.(event, pointer.clientY - box.top - startY)) || 0;
    hasMoved ||= !isInside || place !== from || deltaY !== 0;
    return { event, from, place, deltaY };
  }

  const distanceTo = ({ clientX, clientY }: PointerEvent) =>
    Math.hypot(clientX - down.clientX, clientY - down.clientY);

  function onMove(move: PointerEvent) {
    if (move.pointerId !== down.pointerId) return;
    pointer = move;
    if (event) return;
    if (isTouch && distanceTo(move) > TOUCH_TOLERANCE) stop();
    if (!isTouch && distanceTo(move) >= SLIP) begin();
  }

  function onUp(up: PointerEvent) {
    if (up.pointerId !== down.pointerId) return;
    pointer = up;
    const [drop, area] = [measure(), readArea()];
    stop();
    if (!drop) return;
    // The browser sends no click after a long touch, and none to a tile that the pointer has left.
    if (!hasMoved) return void setTimeout(() => tile.click());
    const { place, deltaY } = drop;
    // A reload may have changed the booking meanwhile.
    if (place !== from || deltaY) area?.onDrop({ ...drop, event: area.findEvent(key, from) ?? drop.event });
  }

  function stop() {
    pressed.abort();
    clearTimeout(timer);
    cancelAnimationFrame(frame);
    delete tile.dataset.dragged;
    show(undefined);
  }

  const { signal } = pressed;
  window.addEventListener("pointermove", onMove, { signal });
  window.addEventListener("pointerup", onUp, { signal });
  window.addEventListener("pointercancel", stop, { signal });
  window.addEventListener("keydown", ({ key }) => key === "Escape" && stop(), { signal });
  return { stop, hasLifted: () => event !== undefined };
}

const isWithin = ({ clientX: x, clientY: y }: PointerEvent, box: DOMRect) =>
  x >= box.left && x < box.right && y >= box.top && y < box.bottom;

/** Only towards where the pointer has gone: a tile that is picked up at the edge moves nothing. */
function scrollAtEdge(scroller: Element, pointer: PointerEvent, down: PointerEvent) {
  const box = scroller.getBoundingClientRect();
  const findStep = (at: number, start: number, low: number, high: number) => {
    if (at < Math.min(low + SCROLL_EDGE, start - SCROLL_EDGE)) return -SCROLL_STEP;
    return at > Math.max(high - SCROLL_EDGE, start + SCROLL_EDGE) ? SCROLL_STEP : 0;
  };
  const left = findStep(pointer.clientX, down.clientX, box.left, box.right);
  const top = findStep(pointer.clientY, down.clientY, box.top, box.bottom);
  if (left || top) scroller.scrollBy(left, top);
}
