import type { Battle } from "@/lib/battle/types";

const CONTENT: Battle["content"] = {
  en: {
    title: "Moonlight Cup",
    description: "Seven nights, one goal: sleep well. The ten best rested take a box home.",
  },
  ja: { title: "月光カップ", description: "7夜、目標はただひとつ、よく眠ること。上位10名にボックスが届きます。" },
  ko: { title: "달빛 컵", description: "7일 동안 목표는 하나, 푹 자기! 가장 잘 잔 10명이 박스를 받아요." },
  "zh-CN": { title: "月光杯", description: "七个夜晚，一个目标：睡个好觉。休息得最好的十位把盲盒带回家。" },
  "zh-TW": { title: "月光盃", description: "七個夜晚，一個目標：睡個好覺。休息得最好的十位把盲盒帶回家。" },
};

/** The terms of the weekly battle. */
export const MOONLIGHT_CUP = { content: CONTENT, rewardSpots: 10, entryCost: 50 };
