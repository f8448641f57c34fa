// Tells the Android app whether it is still new enough.
import release from "../version.json";
import { type Call, visitor } from "./route";

export const tables = "CREATE TABLE IF NOT EXISTS versions (info TEXT NOT NULL);";

export const routes = [visitor("GET /api/version", readVersion)];

/** The release that is served beside the game, unless a test has set another answer. */
function readVersion({ data }: Call) {
  const other = data.row<{ info: string }>`SELECT info FROM versions`;
  return other ? JSON.parse(other.info) : release;
}
