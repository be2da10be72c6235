import { type PointerEvent, useLayoutEffect, useRef } from "react";
import { useContainerSize } from "../buttons/useContainerSize.ts";

export type SignatureSurfaceOptions = {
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

/** A canvas to write on by hand, as large as the element with `containerRef` in CSS pixels. */
export function useSignatureSurface(options: SignatureSurfaceOptions) {
  const { given, strokeColor, lineWidth } = options;
  const { containerRef, containerSize } = useContainerSize();
  const { width, height } = containerSize;
  const canvasRef = useRef<HTMLCanvasElement>(null);
  /** What was written since a signature was given. */
  const written = useRef({ given, signature: given.signature });
  const isLoading = useRef(false);
  const lastPoint = useRef<{ x: number; y: number }>(undefined);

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

  function drawTo({ clientX, clientY }: Pick<globalThis.PointerEvent, "clientX" | "clientY">) {
    const canvas = canvasRef.current;
    const pen = canvas?.getContext("2d");
    if (!canvas || !pen) return;
    const { left, top } = canvas.getBoundingClientRect();
    const point = { x: clientX - left, y: clientY - top };
    // A line must have a length to show, and so must the dot of an "i".
    const from = lastPoint.current ?? { x: point.x - 0.1, y: point.y };
    pen.beginPath();
    pen.moveTo(from.x, from.y);
    pen.lineTo(point.x, point.y);
    pen.stroke();
    lastPoint.current = point;
  }

  function endStroke() {
    if (!lastPoint.current || !canvasRef.current) return;
    lastPoint.current = undefined;
    const signature = canvasRef.current.toDataURL("image/png");
    written.current = { given, signature };
    options.onSigned(signature);
  }

  return {
    containerRef,
    canvasProps: {
      ref: canvasRef,
      onPointerDown(event: PointerEvent) {
        // A stored signature would be missing from the report if it were not there yet.
        if (!event.isPrimary || event.button !== 0 || isLoading.current || !options.mayWrite(event)) return;
        drawTo(event);
        options.onStrokeStart();
      },
      onPointerMove({ nativeEvent }: PointerEvent) {
        if (!lastPoint.current) return;
        // What happened since the last event makes the line round. Older phones do not tell.
        for (const moment of nativeEvent.getCoalescedEvents?.() ?? []) drawTo(moment);
        drawTo(nativeEvent);
      },
      onPointerUp: endStroke,
      onPointerLeave: endStroke,
      onPointerCancel: endStroke,
    },
  };
}
