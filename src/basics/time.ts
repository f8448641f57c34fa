/** Durations in milliseconds, and the text by which a calendar day is known. */
import { G } from "../registry";

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** So far ahead of now lies only what was written while the clock was wrong. */
const WRONG_CLOCK = 30 * DAY;

/** A time of the record, by which something is closed for a while. A wrong clock must not close it for years. */
export function knownTime(time = 0) {
  return time > Date.now() + WRONG_CLOCK ? Date.now() : time;
}

/**
 * Whether what was begun at `mark` is over, now that something new has begun at `start`: not on a clock that is set
 * back. What was marked by a wrong clock is over at once.
 */
export function isOver(mark: number, start: number) {
  return start > mark || mark > Date.now() + WRONG_CLOCK;
}

/** Acts again and again, as long as this game lives. */
export function every(ms: number, act: () => void) {
  const timer = setInterval(act, ms);
  G.signal.addEventListener("abort", () => clearInterval(timer));
}

/** Between two parts of a long work: the page answers what was tapped meanwhile. */
export function breathe() {
  return new Promise<void>((goOn) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      goOn();
    };
    port2.postMessage(null);
  });
}

const WEEKDAYS = ["Sun", "Mon", "Tue", "Wed", "Thu", "Fri", "Sat"];
const MONTHS = ["Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"];

/** The local day as "Sat Dec 20 2025", whatever the language. */
export function dayText(date = new Date()): string {
  const day = twoDigits(date.getDate());
  return `${WEEKDAYS[date.getDay()]} ${MONTHS[date.getMonth()]} ${day} ${date.getFullYear()}`;
}

/** Whether a day that is known by its text is over, by the clock on the wall. */
export function isPastDay(day = "") {
  return isOver(Date.parse(day) || 0, new Date().setHours(0, 0, 0, 0));
}

/** When the day ends by the clock on the wall. */
export const tomorrow = () => new Date().setHours(24, 0, 0, 0);

/** The number of the day on which all players agree: it begins at midnight in UTC. */
export const utcDay = () => Math.floor(Date.now() / DAY);

/** The number of the week on which all players agree: it begins on Monday, at midnight in UTC. */
export const utcWeek = () => Math.floor((Date.now() - 4 * DAY) / (7 * DAY));

/** Whether a week that is known by that number is over. */
export function isPastWeek(week = 0) {
  const start = (number: number) => (7 * number + 4) * DAY;
  return isOver(start(week), start(utcWeek()));
}

/** The week as a number: the midnight in UTC of its first day, so that it is the same in every time zone. */
export function weekMark() {
  const day = new Date();
  return Date.UTC(day.getFullYear(), day.getMonth(), day.getDate() - ((day.getDay() + 1) % 7));
}

/** When a week is over: on its next Saturday, at midnight by the clock on the wall. */
export function weekEnd(mark = weekMark()) {
  const end = new Date(mark + 7 * DAY);
  return new Date(end.getUTCFullYear(), end.getUTCMonth(), end.getUTCDate()).getTime();
}

/** "3d 14h"; the last hour counts as a whole one: nothing ends in "0d 0h". */
export function daysAndHours(ms: number, between = " ") {
  const hours = Math.max(1, Math.floor(ms / HOUR));
  return `${Math.floor(hours / 24)}d${between}${hours % 24}h`;
}

/** "5h 40m"; below one hour "0h 40m". */
export function hoursAndMinutes(minutes: number, between = " ") {
  return `${Math.floor(minutes / 60)}h${between}${minutes % 60}m`;
}

/** "5h 40m" or "40m". */
export function shortTime(minutes: number, between = " ") {
  return minutes < 60 ? `${minutes}m` : hoursAndMinutes(minutes, between);
}

/** What is left of a long time: "2d 5h left", "5h 40m left", "3m left". */
export function formatRemainingMs(ms: number): string {
  const minutes = Math.max(1, Math.floor((ms || 0) / MINUTE));
  return `${minutes < 1440 ? shortTime(minutes) : daysAndHours(ms)} left`;
}

/** "2d 5h", "5h 40m" or "3m"; a begun minute counts. */
export function timeLeft(left: number) {
  const minutes = Math.ceil(left / MINUTE);
  if (minutes >= 1440) return daysAndHours(minutes * MINUTE);
  return left > 0 ? shortTime(minutes) : "Now";
}

/** What is left of a time, as "1:02:05"; a begun second counts. `hourDigits` is the least length of the hours. */
export function countdown(ms: number, hourDigits = 1): string {
  const seconds = Math.ceil(Math.max(0, ms) / SECOND);
  const hours = String(Math.floor(seconds / 3600)).padStart(hourDigits, "0");
  return `${hours}:${twoDigits(Math.floor(seconds / 60) % 60)}:${twoDigits(seconds % 60)}`;
}

export function twoDigits(n: number) {
  return String(n).padStart(2, "0");
}
