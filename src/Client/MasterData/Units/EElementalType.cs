/*
 * Names the element ids that units and skills store as integers.
 */
namespace Yorunami.Client;

public enum EElementalType
{
    unknown = 0,
    fire = 1,
    water = 2,
    wind = 3,
    light = 4,
    dark = 5,
}
