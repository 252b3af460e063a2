namespace Yorunami.Client;

/// <summary>
/// The stave of the song, a ribbon with notes. It leaves the record player's needle, winds round the light in two turns, and ends
/// in the last star. The light stands between the near parts of the ribbon and the far ones. So two objects draw the ribbon, one
/// the near parts and the other the far parts.
/// </summary>
public sealed class SongRibbon : MeshGraphic
{
    private const int Pieces = 112, NoteCount = 14;

    private const int LinePitch = 9;

    private const float TaperedShare = 0.14f;

    [Wired] public SummonStage stage = null!;
    [Wired] public Sprite stave = null!, note = null!, notes = null!;

    public bool isNear;

    // Places on the ribbon are numbers from 0, at the needle, to 1, in the last star.
    protected override void Draw(MeshPen pen)
    {
        var band = pen with { Sprite = stave };
        var end = stage.RibbonShare;
        for (var i = 0; i < Pieces * end; i++)
        {
            var from = (float)i / Pieces;
            var to = Math.Min((i + 1f) / Pieces, end);
            if (DrawsAt((i + 0.5f) / Pieces)) band.Band(Section(from), Section(to));
        }

        for (var i = 0; i < NoteCount; i++)
        {
            var along = ((float)i / NoteCount + stage.Time * 0.11f) % 1;
            if (along <= end && DrawsAt(along)) DrawNote(pen, i, along, end);
        }
    }

    // How near a place on the ribbon is, from −1 behind the light to 1 before it.
    private static float Nearness(float along) => float.SinPi(4 * along);

    private bool DrawsAt(float along)
    {
        var isPlaceNear = Nearness(along) >= 0;
        return isPlaceNear == isNear;
    }

    private void DrawNote(MeshPen pen, int index, float along, float end)
    {
        // A note grows when it has appeared at one end of the ribbon, and shrinks before it vanishes at the other end.
        var grownShare = Math.Min(20 * Math.Min(along, end - along), 1);
        var size = (40 + 16 * Nearness(along)) * grownShare;

        // Neighbouring notes lie on different lines of the stave, from −2 to 2.
        var line = index * 2 % 5 - 2;

        // A note's head is in the lower part of the note's picture. So the picture lies one line higher than the head.
        var middle = PointAt(along) + new Vector2(0, (line + 1) * LinePitch);
        var color = stage.Mood == SummonMood.Blue ? stage.Light.High : SummonLight.Hue(index / 6f);
        var ink = pen with { Sprite = index % 3 == 1 ? notes : note };
        ink.Box(new Rect(middle.X - size / 2, middle.Y - size / 2, size, size), color, color);
    }

    // The ribbon rises in two turns around the light, and sways a little. Its near parts lie lower, as if seen from above.
    private Vector2 PointAt(float along)
    {
        var radius = 258 + 6 * along;
        var rise = 364 * along - 198;
        var drop = Nearness(along) * radius * 0.2f;
        var sway = 5 * MathF.Sin(along * 30 - stage.Time * 7) * float.SinPi(along);
        return new Vector2(radius * float.CosPi(4 * along), rise - drop + sway);
    }

    private BandEnd Section(float along)
    {
        // The ribbon is narrow at both ends, and a little wider and brighter where it is near.
        var widthAtNeedle = 0.15f + along * 25;
        var widthAtEnd = (stage.RibbonShare - along) / TaperedShare;
        var widthShare = Math.Clamp(Math.Min(widthAtEnd, widthAtNeedle), 0, 1);
        var reach = new Vector2(0, (27 + 7 * Nearness(along)) * widthShare);
        var color = stage.Mood == SummonMood.Rainbow ? SummonLight.Hue(2 * along - stage.Time) : stage.Light.Glow;
        return new BandEnd(PointAt(along), reach, Color.Lerp(color, Color.White, 0.55f + 0.4f * Nearness(along)));
    }
}
