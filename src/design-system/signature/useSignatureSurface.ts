import { type PointerEvent, useLayoutEffect, useRef } from "react";
import { useContainerSize } from "../buttons/useContainerSize.ts";

type SignatureSurfaceOptions = {
  /** The signature to begin with, as the address of a picture. Only another object is drawn anew. */
  given: { signature: string };
  strokeColor: string;
  /** In px. */
  lineWidth: number;
  mayWrite: (event: PointerEvent) => boolean;
  onStrokeStart: () => void;
  /** Called after each stroke with all that is on the surface, as the address of a PNG picture. */
  onSigned: (signature: string) => void;
};

export interface Point {
  x: number;
  y: number;
}

/** The id of a pointer, or the keyboard. */
type StrokeMaker = number | "keys";

/** A canvas to write on by hand, as large as the element with `containerRef` in CSS pixels. */
export function useSignatureSurface(options: SignatureSurfaceOptions) {
  const { given, strokeColor, lineWidth } = options;
  const { containerRef, containerSize } = useContainerSize();
  const { width, height } = containerSize;
  const canvasRef = useRef<HTMLCanvasElement>(null);
  /** What was written since a signature was given. */
  const written = useRef({ given, signature: given.signature });
  const isLoading = useRef(false);
  const stroke = useRef<{ by: StrokeMaker; last: Point }>(undefined);

  // Setting the size empties the canvas, so nothing but a new size, a new pen or a new signature may lead here.
  useLayoutEffect(() => {
    const canvas = canvasRef.current;
    const pen = canvas?.getContext("2d");
    if (!canvas || !pen) return;
    Object.assign(canvas, { width, height });
    Object.assign(pen, { strokeStyle: strokeColor, lineWidth, lineCap: "round", lineJoin: "round" });
    if (written.current.given !== given) written.current = { given, signature: given.signature };
    const { signature } = written.current;
    isLoading.current = signature !== "";
    if (signature === "") return;

    const picture = new Image();
    picture.onload = () => {
      pen.drawImage(picture, 0, 0, width, height);
      isLoading.current = false;
    };
    picture.onerror = () => {
      isLoading.current = false;
    };
    picture.src = signature;
    return () => {
      picture.onload = null;
      picture.onerror = null;
    };
  }, [width, height, strokeColor, lineWidth, given]);

  function drawTo(point: Point) {
    const pen = canvasRef.current?.getContext("2d");
    if (!pen || !stroke.current) return;
    const { last } = stroke.current;
    pen.beginPath();
    pen.moveTo(last.x, last.y);
    pen.lineTo(point.x, point.y);
    pen.stroke();
    stroke.current.last = point;
  }

  function startStroke(by: StrokeMaker, point: Point) {
    // A stored signature would be missing from the report if it were not there yet.
    if (isLoading.current) return;
    endStroke();
    // A line must have a length to show, and so must the dot of an "i".
    stroke.current = { by, last: { x: point.x - 0.1, y: point.y } };
    drawTo(point);
    options.onStrokeStart();
  }

  function endStroke() {
    if (!stroke.current || !canvasRef.current) return;
    stroke.current = undefined;
    const signature = canvasRef.current.toDataURL("image/png");
    written.current = { given, signature };
    options.onSigned(signature);
  }

  const isDrawing = (by: StrokeMaker) => stroke.current?.by === by;
  const endOwnStroke = ({ pointerId }: PointerEvent) => isDrawing(pointerId) && endStroke();

  return {
    containerRef,
    size: containerSize,
    /** For a pen that no pointer leads. */
    penByKeys: {
      putDown: (point: Point) => startStroke("keys", point),
      moveTo: (point: Point) => isDrawing("keys") && drawTo(point),
      lift: () => isDrawing("keys") && endStroke(),
    },
    canvasProps: {
      ref: canvasRef,
      onPointerDown(event: PointerEvent) {
        if (!event.isPrimary || event.button !== 0 || !options.mayWrite(event)) return;
        startStroke(event.pointerId, findPoint(event, event.currentTarget));
      },
      onPointerMove(event: PointerEvent) {
        // The hand that rests on the screen is another pointer.
        if (!isDrawing(event.pointerId)) return;
        // What happened since the last event makes the line round. Older phones do not tell.
        const moments = event.nativeEvent.getCoalescedEvents?.() ?? [];
        for (const moment of [...moments, event]) drawTo(findPoint(moment, event.currentTarget));
      },
      onPointerUp: endOwnStroke,
      onPointerLeave: endOwnStroke,
      onPointerCancel: endOwnStroke,
    },
  };
}

type PlacedEvent = Pick<globalThis.PointerEvent, "clientX" | "clientY">;

function findPoint({ clientX, clientY }: PlacedEvent, surface: Element): Point {
  const { left, top } = surface.getBoundingClientRect();
  return { x: clientX - left, y: clientY - top };
}
