/*
 * Loads figures and effects from their templates, places them and keeps them moving, so that the
 * pages need only say what stands where. Cell and Bundles serve the layout: one divides the canvas
 * into a grid, the other lists the names to fill it with. An effect takes its place and scale from
 * a figure, so the figure has to be made first.
 */
using Yorunami.Protocol;

namespace Yorunami.Gallery;

/// <summary>Sets figures and effects up for the pages that show them.</summary>
internal static class Cast
{
    public static readonly TextStyle Caption = new() { Size = 13, Bold = true, Alignment = TextAlignment.Centre };

    /// <summary>
    /// Sorted by ordinal value, so that the order, and with it what stands on which page, depends
    /// neither on the file system nor on the language.
    /// </summary>
    public static IEnumerable<string> Bundles(string folder) =>
        Directory.EnumerateFiles(Path.Combine(ServedContent.Folder, ResourcePaths.ServerFolder, "AssetBundle", folder))
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Order(StringComparer.Ordinal);

    public static Figure Figure(string name, SceneObject? parent, Vector3 feet, float size = 1, int facing = 1)
    {
        var figure = Resources.Find<Template>($"Units/UM_{name}/{name}")!.Copy(parent).Get<Figure>()!;
        // Relative to the parent. Without a parent it is a place in the world, and size is then in
        // world units, which is why pages pass 140 in a cell but 0.8 before a camera.
        figure.Transform.LocalPosition = feet;
        figure.Transform.LocalScale = new Vector3(size);
        figure.Transform.LocalAngles = new Vector3(0, 180, 0);
        figure.Facing = facing;
        return figure;
    }

    /// <summary>Plays an effect on a figure again and again.</summary>
    public static void Effect(string name, Figure figure, string palette)
    {
        var effect = Resources.Find<Template>($"Effects/Battle/ef_{name}")!.Copy().Get<ParticleEffect>()!;
        var recipe = effect.Recipe!;
        effect.Palette = palette;
        effect.Transform.LocalScale = figure.Transform.LocalScale;
        // Read once: the effect does not follow a figure that is moved or scaled later.
        effect.Transform.Position = figure.Point(recipe.At == "head" ? "over" : recipe.At);
        // An effect that does not loop by itself gets its time from a tween, from 0 to its length
        // in as many seconds, and thus at its natural speed.
        if (!recipe.Loop)
            Tween.Number(effect, 0, effect.Length, effect.Length, time => effect.Time = time).Eased(Ease.Linear).Looped();
    }

    /// <summary>Plays a clip again and again.</summary>
    public static void Repeat(Figure figure, string clip) => figure.Animator.Keep(clip, () =>
    {
        // A clip that loops goes on by itself. For any other the callback calls Repeat again,
        // which hands over the next callback.
        if (!figure.Animator.CurrentClip!.Loop) Repeat(figure, clip);
    });

    /// <summary>Makes a cell of a page, with a caption at its foot.</summary>
    public static SceneObject Cell(SceneObject canvas, int index, int columns, int rows, string caption)
    {
        var size = new Vector2(Canvas.Width / columns, Canvas.Size.Y / rows);
        // Cells fill row by row: with 5 columns, index 7 is the third cell of the second row. An
        // index of columns × rows or more lands below the canvas.
        var cell = canvas.AddObject(caption, new Rect(index % columns * size.X, index / columns * size.Y, size.X, size.Y));
        cell.AddText(caption, new Rect(0, size.Y - 24, size.X, 20), Caption);
        return cell;
    }
}
