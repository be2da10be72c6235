import type { SubmitEventHandler } from "react";
import { drawPageBody, type PageBodyProps } from "./drawPageBody.tsx";
import styles from "./pageBody.module.css";

export type ScrollableFormProps = PageBodyProps & { onSubmit?: SubmitEventHandler<HTMLFormElement> };

/** The browser checks nothing: the form has messages of its own. */
export function ScrollableForm(props: ScrollableFormProps) {
  return <form noValidate {...drawPageBody(props, styles.form)} onSubmit={props.onSubmit} />;
}
