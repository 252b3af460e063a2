/*
 * Gives each element its light, main and deep colour from Palette, for use as a matching set. A
 * value without an arm of its own gets the dark tones instead of an exception.
 */
namespace Yorunami.Client;

public static class ElementTones
{
    extension(EElementalType element)
    {
        public (Color Light, Color Main, Color Deep) Tones => element switch
        {
            EElementalType.fire => (Palette.FireLight, Palette.Fire, Palette.FireDeep),
            EElementalType.water => (Palette.WaterLight, Palette.Water, Palette.WaterDeep),
            EElementalType.wind => (Palette.WindLight, Palette.Wind, Palette.WindDeep),
            EElementalType.light => (Palette.LightLight, Palette.Light, Palette.LightDeep),
            _ => (Palette.DarkLight, Palette.Dark, Palette.DarkDeep),
        };
    }
}
