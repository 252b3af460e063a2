/*
 * Plans one job for each atlas of layered icons. Plan turns the fixed skill icons and the rows of
 * the world's sources into ComposedIcons, groups them by atlas and hands each group to Job.
 * Planning only checks that drawings exist; they are read and painted when a job's action runs.
 */
using System.Text.Json;

namespace Yorunami.Pack;

/// <summary>
/// Makes the icons that consist of several drawings or need a colour: those of skills, buffs and discs, and those that icons.csv
/// lists.
/// </summary>
public sealed class IconStep : PackStep
{
    private const float BuffSize = 48, BuffGlyphShare = 0.64f;

    public override string[] RerunsOnChangesIn => ["Pack/World/Icons", .. Atlas.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var world = new WorldSources(content);
        IEnumerable<ComposedIcon> icons =
        [
            .. SkillIcons.All,
            .. EffectKind.ReadAll(world).SelectMany(kind => Checked(kind.Source, BuffIcon(kind))),
            .. world["genres"].SelectMany(genre => Checked(genre, [.. GenreIcons.Of(genre)])),
            .. world["discs"].SelectMany(disc => Checked(disc, GenreIcons.SongIconOf(disc))),
            .. world["icons"].SelectMany(icon => Checked(icon, [.. Listed(icon)])),
        ];
        return icons.GroupBy(icon => "Game/" + ResourcePaths.FolderOf(icon.Path))
            .Select(atlas => Job(content, atlas.Key, [.. atlas]));

        // Runs while Plan builds its list, so a row that names a missing drawing fails there,
        // before there is a job. The skill icons come from no row and don't pass through here.
        ComposedIcon[] Checked(SourceRow row, params ComposedIcon[] rowsIcons)
        {
            var files = rowsIcons.SelectMany(icon => icon.Layers).Select(layer => layer.File);
            var missing = files.FirstOrDefault(file => !content.Exists(file));
            return missing is null ? rowsIcons : throw row.Fault($"there is no drawing {missing}");
        }
    }

    private static PackJob Job(ContentTree content, string atlas, List<ComposedIcon> icons)
    {
        var files = icons.SelectMany(icon => icon.Layers).Select(layer => layer.File).Distinct();
        return new PackJob(
            atlas + " icons",
            files,

            // ArtStep also makes sheets for some of these atlases. Theirs begin with "art".
            () => Atlas.Pack(atlas, icons.Select(icon => icon.ToPicture(content)), sheetPrefix: "composed"))
        {
            // The files don't show a changed size, share or tint, so the icons' own values count
            // as input too.
            OtherInputs = JsonSerializer.Serialize(icons),
        };
    }

    private static ComposedIcon BuffIcon(EffectKind kind)
    {
        var ground = kind.LooksGood ? "ui/buff-good" : "ui/buff-bad";
        // The glyph is 48 × 0.64 = 30.72 wide, which leaves 8.64 of the ground on each side.
        return new("BuffIcon/" + kind.Icon, BuffSize, [new(ground, 1), new(kind.Source["glyph"], BuffGlyphShare)]);
    }

    private static IEnumerable<ComposedIcon> Listed(SourceRow icon)
    {
        var glyph = new IconLayer(icon["glyph"], (float)icon.Number("share"), TintOf(icon, "tint"));
        // The ground comes first because later layers are drawn over it.
        IconLayer[] layers = icon["ground"] == "" ? [glyph] : [new(icon["ground"], 1, TintOf(icon, "ground_tint")), glyph];
        return icon.Words("atlases").Select(atlas => new ComposedIcon($"{atlas}/{icon["name"]}", icon.Int("size"), layers));
    }

    /// <summary>
    /// A layer's colours are multiplied by its tint, so white leaves them as they are.
    /// </summary>
    private static string TintOf(SourceRow icon, string column) => icon[column] == "" ? "#FFFFFF" : icon[column];
}
