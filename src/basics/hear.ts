/** What the other players in this browser say, in the form that a listener expects. */

import * as v from "valibot";
import { G } from "../registry";

/** A message of another form reaches nobody. Rooms listen from the start. */
export function hear<Form extends v.GenericSchema>(
  type: string,
  form: Form,
  act: (data: v.InferOutput<Form>, from: string) => void,
) {
  G.net.on(type, (data, from) => act(v.parse(form, data), from));
}
