import { Global } from '@/shell/Global'

/** A province and a city, for as long as nobody knows where the device is. */
export interface ChosenPlace {
  ipprovince: string
  ipcity: string
}
const NOWHERE: ChosenPlace = { ipprovince: '', ipcity: '' }

/** The server decodes names and words twice. */
export const twice = encodeURI

/** Where stores are looked for: around the device, or else in the place that was chosen. */
export function placeParams({ ipprovince, ipcity }: ChosenPlace = NOWHERE) {
  const { province, city, lng, lat } = Global.GPSOBJ
  return province
    ? { province: twice(province), city: twice(city), lng, lat }
    : { province: twice(ipprovince), city: twice(ipcity), lng: '', lat: '' }
}

/** The province alone. */
export const provinceParam = (place: ChosenPlace) => ({ province: placeParams(place).province })
