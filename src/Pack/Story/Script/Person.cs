namespace Yorunami.Pack;

/// <summary>Somebody who speaks in the story.</summary>
/// <param name="Row">The person's row among the story's people.</param>
/// <param name="Origin">The person's row among the units, enemies or helpers, or null for somebody who is only heard.</param>
internal sealed record Person(SourceRow Row, SourceRow? Origin)
{
    public string Name => Row["speaker"];
    public string Id => Row["id"];

    public string Title => IsUnit ? Origin!["title"] : Row["title"];

    public string About => Row["kind"] switch
    {
        "unit" => Origin!["personality"],
        "helper" => Origin!["description"],
        _ => Row["about"],
    };

    public bool HasFigure => Origin is not null;
    public bool IsUnit => Row["kind"] == "unit";

    /// <summary>The name of a unit's recipe, or of the drawing of an enemy or a helper.</summary>
    public string Figure => Row["kind"] == "enemy" ? Origin!["figure"] : Id;

    /// <summary>
    /// The key of the person's element, such as "fire". Somebody who is only heard has "light", for the ground of their icon.
    /// </summary>
    public string Element
    {
        get
        {
            var column = Row["kind"] == "helper" ? "elements" : "element";
            return Origin?.Words(column)[0] ?? "light";
        }
    }

    /// <summary>The path of the sprite that stands before the person's name.</summary>
    public string Mark => HasFigure ? "icon/el-" + Element : "story/on-air";

    public string RoleAtlas => RoleAtlasOf(Id);

    /// <summary>
    /// The name of the atlas with a person's pictures for the story log. It is also what is stored for a player who has chosen
    /// this person as their icon.
    /// </summary>
    public static string RoleAtlasOf(string id) => PackedPaths.RoleAtlas + id;

    public static Person Of(SourceRow row, WorldSources world) => new(row, row["kind"] switch
    {
        "unit" => row.FindIn(world["units"], "id", row["id"]),
        "enemy" => row.FindIn(world["enemies"], "id", row["id"]),
        "helper" => row.FindIn(world["helpers"], "id", row["id"]),
        "voice" => null,
        var other => throw row.Fault($"'{other}' is neither unit, enemy, helper nor voice"),
    });
}
