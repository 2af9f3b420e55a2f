import { useNavigation } from "expo-router";
import { useEffect, useEffectEvent, useState } from "react";

import { goBack } from "@/lib/app/navigation";
import { useApp } from "@/lib/night/app";
import { dayStamp } from "@/lib/time/dayKeys";

import { answerQuestion } from "./answers";
import { answeredSteps, isCheckedIn, isCheckInAutoEnabled, recordCheckInDismissal, submitCheckIn } from "./checkIn";
import { useCheckInReward } from "./checkInReward";
import { checkInSteps, firstOpenStep, stepAnswered } from "./checkInSteps";
import { questionsFor } from "./dailyQuestions";
import type { Energy, Rating } from "./habits";
import type { QuestionId } from "./questions";
import { checkInStreak } from "./streaks";
import { useHomeHabits } from "./useHabits";

export type CheckIn = ReturnType<typeof useCheckIn>;

/** One opening of the morning check-in. Every pick goes into the log at once. */
export function useCheckIn() {
  const navigation = useNavigation();
  const { log, update, updateLog } = useHomeHabits();
  const { nights } = useApp();
  const [day, setDay] = useState(() => dayStamp(new Date()));
  const [pinned, setPinned] = useState<QuestionId[] | null>(null);
  const [place, setPlace] = useState<number | null>(null);
  const [submitted, setSubmitted] = useState(false);
  /** Submitted, and thanked for. */
  const [done, setDone] = useState(false);

  const entry = log?.days[day];
  const quick = log !== null && !isCheckInAutoEnabled(log);
  const questions = pinned ?? (log ? questionsFor(log, nights, day) : []);
  const steps = checkInSteps(questions, quick);
  const lastPlace = steps.length - 1;
  const step = place === null ? undefined : steps[Math.min(place, lastPlace)];
  const last = place !== null && place >= lastPlace;
  const anythingAnswered = answeredSteps(entry, steps.length) > 0;
  const reward = useCheckInReward(day, anythingAnswered);

  if (log && place === null) {
    const finished = isCheckedIn(entry, questions);
    setSubmitted(finished);
    setDone(finished);
    setPlace(finished ? lastPlace : firstOpenStep(steps, entry));
  }

  const leave = useEffectEvent(() => {
    if (!submitted) void updateLog((held) => recordCheckInDismissal(held, day));
  });
  useEffect(() => navigation.addListener("beforeRemove", () => leave()), [navigation]);
  // The browser's back button removes the screen without that event; a day counts once either way.
  useEffect(() => () => leave(), []);

  const close = () => goBack("/");

  const submit = (rating?: Rating) => {
    const today = dayStamp(new Date());
    void updateLog((held) => submitCheckIn(held, day, today, rating));
    setPinned(questions);
    setDay(today);
    setSubmitted(true);
  };
  const thank = () => setDone(true);
  const finish = (rating?: Rating) => {
    submit(rating);
    thank();
  };

  const advance = () => {
    setPinned(questions);
    if (!last) setPlace((place ?? 0) + 1);
    else if (anythingAnswered) finish();
    else close();
  };

  return {
    entry,
    quick,
    step,
    place,
    stepCount: steps.length,
    last,
    answered: step !== undefined && stepAnswered(step, entry),
    done,
    reward,
    streak: log ? checkInStreak(log, day) : 0,
    close,
    submit: () => submit(),
    thank,
    advance,
    skip: quick ? close : advance,
    rate: (rating: Rating) => (quick ? finish(rating) : void update(day, (held) => ({ ...held, rating }))),
    setEnergy: (energy: Energy) => void update(day, (held) => ({ ...held, energy })),
    answer(id: QuestionId, option: number) {
      // An answer moves its question to the front: in a resumed check-in another one would take its place.
      setPinned(questions);
      void update(day, (held) => answerQuestion(held, id, option));
    },
  };
}
