using System.Text.Json.Serialization;

namespace Yorunami.Engine;

/// <summary>The drawings of a figure by name, and how they are put together: as a hero or as a creature.</summary>
/// <param name="Height">The figure's height in world units. A hero's is 1.</param>
/// <param name="Rims">
/// The pieces that each white rim surrounds. The key is the name of the piece under which the rim lies.
/// </param>
public sealed record FigureSheet(
    float Height,
    float HalfWidth,
    Dictionary<string, VectorPicture> Pieces,
    Dictionary<string, string[]> Rims,
    HeroBuild? Hero,
    CreatureBuild? Creature)
{
    private static readonly string[] TopPieces = ["head", "hair-front", "wear"];

    /// <summary>The upper end of a hero's head or hat, as y on the canvas.</summary>
    [JsonIgnore]
    public float Crown => TopPieces.Where(Pieces.ContainsKey).Min(piece => Pieces[piece].Bounds.Y);

    /// <summary>This hero with some pieces of another hero, the donor.</summary>
    /// <param name="part">The beginning of the names of the donor's pieces, such as "hair".</param>
    public FigureSheet Wearing(FigureSheet donor, string part)
    {
        if (Hero is not { } own || donor.Hero is not { } other) return this;

        var pieces = Mixed(Pieces, donor.Pieces);

        // A rim may name pieces that the mixed hero doesn't have.
        var rims = Mixed(Rims, donor.Rims).ToDictionary(rim => rim.Key, rim => Array.FindAll(rim.Value, pieces.ContainsKey));

        var build = own with
        {
            Arm = OwnerOf("arm").Arm,
            Leg = OwnerOf("leg").Leg,
            Hand = OwnerOf("hand").Hand,
            Foot = OwnerOf("foot").Foot,
            Hair = OwnerOf("hair-back").Hair,
        };
        return this with { Pieces = pieces, Rims = rims, Hero = build };

        bool IsGiven(string piece) => piece.StartsWith(part, StringComparison.Ordinal);

        HeroBuild OwnerOf(string piece) => IsGiven(piece) ? other : own;

        Dictionary<string, T> Mixed<T>(Dictionary<string, T> mine, Dictionary<string, T> donors) =>
            mine.Where(each => !IsGiven(each.Key)).Concat(donors.Where(each => IsGiven(each.Key))).ToDictionary();
    }
}
