import type { Place } from '@/betting/ticket/Submission'
import { Global } from '@/shell/Global'

const NOWHERE: Place = { province: '', city: '' }

/** The server decodes names and words twice. */
export const twice = encodeURI

/** Where stores are looked for: around the device, or else in the place that was chosen. */
export function placeParams(chosen: Place = NOWHERE) {
  const { province, city, lng, lat } = Global.GPSOBJ
  return province
    ? { province: twice(province), city: twice(city), lng, lat }
    : { province: twice(chosen.province), city: twice(chosen.city), lng: '', lat: '' }
}

/** The province alone. */
export const provinceParam = (place: Place) => ({ province: placeParams(place).province })
