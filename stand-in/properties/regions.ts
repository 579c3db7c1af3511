/** Provinces, their cities and the cities' districts. */
const source = `
北京市>北京市:东城区 西城区 朝阳区 丰台区 石景山区 海淀区 通州区 顺义区 昌平区 大兴区
上海市>上海市:黄浦区 徐汇区 长宁区 静安区 普陀区 虹口区 杨浦区 闵行区 宝山区 浦东新区 松江区 青浦区
浙江省>杭州市:上城区 拱墅区 西湖区 滨江区 萧山区 余杭区 临平区 钱塘区 富阳区 临安区|宁波市:海曙区 江北区 北仑区 镇海区 鄞州区 奉化区|温州市:鹿城区 龙湾区 瓯海区 洞头区|嘉兴市:南湖区 秀洲区 桐乡市 海宁市|绍兴市:越城区 柯桥区 上虞区 诸暨市
江苏省>南京市:玄武区 秦淮区 建邺区 鼓楼区 栖霞区 雨花台区 江宁区 浦口区|苏州市:姑苏区 虎丘区 吴中区 相城区 吴江区 昆山市|无锡市:梁溪区 滨湖区 惠山区 锡山区 新吴区|常州市:天宁区 钟楼区 新北区 武进区
广东省>广州市:越秀区 荔湾区 海珠区 天河区 白云区 黄埔区 番禺区 南沙区|深圳市:福田区 罗湖区 南山区 宝安区 龙岗区 龙华区 光明区|佛山市:禅城区 南海区 顺德区|东莞市
四川省>成都市:锦江区 青羊区 金牛区 武侯区 成华区 双流区 郫都区 新都区|绵阳市:涪城区 游仙区 安州区
湖北省>武汉市:江岸区 江汉区 硚口区 汉阳区 武昌区 青山区 洪山区 江夏区|宜昌市:西陵区 伍家岗区 夷陵区
陕西省>西安市:新城区 碑林区 莲湖区 雁塔区 未央区 灞桥区 长安区|咸阳市:秦都区 渭城区
`

export interface Region {
  id: number
  name: string
  /**
   * Empty for a district, and also for a city listed without districts, such as 东莞市.
   */
  children: Region[]
}

/** Ids have two digits for each level: province, city, district. */
export const regions: Region[] = source
  .trim()
  .split('\n')
  .map((line, index) => {
    // `>` ends the province, `|` separates cities, `:` ends a city's name and spaces separate its
    // districts.
    const [name = '', cities = ''] = line.split('>')
    // The first province gets 110000 and the eighth 180000. Ids follow from position, so a
    // province inserted in the middle would shift the later ones and change what stored ids mean.
    const id = (index + 11) * 10_000
    return {
      id,
      name,
      children: cities.split('|').map((city, at) => {
        // A city without a colon leaves `districts` empty. Splitting that gives one empty string,
        // which the filter below drops.
        const [cityName = '', districts = ''] = city.split(':')
        // The second city of province 130000 is 130200, and its first district 130201. More than
        // 99 cities or districts in one parent would run into the next parent's ids.
        const cityId = id + (at + 1) * 100
        return {
          id: cityId,
          name: cityName,
          children: districts
            .split(' ')
            .filter(Boolean)
            .map((district, step) => ({ id: cityId + step + 1, name: district, children: [] })),
        }
      }),
    }
  })

const cities = regions.flatMap((province) => province.children)
/**
 * One map can serve all three levels because their ids don't overlap.
 */
const names = new Map(
  [...regions, ...cities, ...cities.flatMap((city) => city.children)].map(({ id, name }) => [id, name]),
)

/**
 * An empty id becomes 0, which no region has, so it gives '' like an unknown id.
 */
export const regionName = (id: number | '') => names.get(Number(id)) ?? ''

type RegionId = number | ''

/** Whether the ids form a complete address. Some cities have no districts. */
export function isPlace(province: RegionId, city: RegionId, district: RegionId) {
  // Ids may arrive as text, hence the conversion. An unknown city leaves this undefined and the
  // result false, while an empty list makes the district optional.
  const districts = cities.find(({ id }) => id === Number(city))?.children
  return !!regionName(province) && !!districts && (!districts.length || !!regionName(district))
}

/** The ids of a district, its city and its province. */
export function place(cityName: string, districtName: string) {
  const city = cities.find((one) => one.name === cityName)
  const district = city?.children.find((one) => one.name === districtName)
  if (!city || !district) throw new Error(`unknown place: ${cityName} ${districtName}`)
  // The remainder strips the city's digits: 130200 - 200 = 130000.
  return { province: city.id - (city.id % 10_000), city: city.id, district: district.id }
}
