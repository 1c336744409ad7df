import {
  CalendarPlus,
  CircleCheck,
  FileText,
  Flame,
  type LucideIcon,
  Mail,
  MessageSquareText,
  Pencil,
  PhoneOff,
  Snowflake,
  Sun,
  ThumbsDown,
  Trash2,
} from 'lucide-react'
import type { AppDropdownSelectionBean } from '../model/AppDropdownSelectionBean'
import { showChoices } from '../widgets/pickers/showChoices'

/** By the entries' codes, or by their titles where two share a code. */
const ICONS: Record<string, LucideIcon> = {
  message: MessageSquareText,
  email: Mail,
  quotation: FileText,
  reminder: CalendarPlus,
  HOT: Flame,
  WARM: Sun,
  COLD: Snowflake,
  'Unable to Contact': PhoneOff,
  'Not Interested': ThumbsDown,
  Completed: CircleCheck,
  edit: Pencil,
  delete: Trash2,
}

/** Lets the user pick one entry of a menu, whose payload is its colour; null when it was left without one. */
export function showSelectActionDialog(
  entries: readonly AppDropdownSelectionBean<string>[],
  title = 'Select Action',
): Promise<AppDropdownSelectionBean<string> | null> {
  return showChoices<AppDropdownSelectionBean<string>>(
    title,
    (close) =>
      entries.map((entry) => ({
        icon: ICONS[entry.title] ?? ICONS[entry.value ?? ''],
        text: entry.title,
        color: entry.payload ?? undefined,
        onPress: () => close(entry),
      })),
    { isMenu: true },
  )
}
