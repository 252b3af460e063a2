namespace Yorunami.Client;

/// <summary>
/// The picture of the city at night that is shown while an opponent or a partner is sought. Rings spread from a tower, and each
/// face lights up when a ring passes it.
/// </summary>
public sealed class SearchScene : Component
{
    private const float SecondsBetweenRings = 0.7f;
    private const float FadedRadius = 480;
    private const float GlowWidth = 70;
    private const float UnlitAlpha = 0.45f;

    [Wired] public FigureStand caller = null!;
    [Wired] public Text clock = null!, call = null!;

    /// <summary>These spread from the tip of the tower, which is also the origin of the faces' positions.</summary>
    [Wired] public List<Image> rings = [];

    [Wired] public List<AlphaGroup> faces = [];

    private float secondsSearched;
    private int shownSeconds;

    /// <param name="invited">The player who is called by name, or null if anybody is called.</param>
    public void Begin(UserUnitData? leader, PVPUserData? invited = null)
    {
        call.Value = invited is null ? LanguageManager.Get("pvpCall") : LanguageManager.Get("pvpCallByName", invited.name);
        secondsSearched = 0;
        shownSeconds = -1;
        caller.Show(leader?.structureData);
        var shownUnits = DataManage.Parameters.showUnitIds.Split(',');
        foreach (var (place, face) in faces.Index())
        {
            var picture = face.Owner.GetInTree<GameImage>(includeInactive: true)!;
            UIIconFactory.GetUnitIcon(shownUnits[place % shownUnits.Length].ToInt(), picture);
        }
    }

    protected override void OnFrame()
    {
        secondsSearched += Clock.Delta;
        if (shownSeconds != (int)secondsSearched)
        {
            shownSeconds = (int)secondsSearched;
            GameTimeManager.WriteMinutes(clock, label: "", shownSeconds);
        }

        for (var i = 0; i < rings.Count; i++)
        {
            // How far the ring has come, from 0 at the tower to 1 where it has faded.
            var share = (secondsSearched / SecondsBetweenRings + i) % rings.Count / rings.Count;
            rings[i].Transform.Size = new Vector2(2 * FadedRadius * share);
            rings[i].Alpha = 1 - share * share;
        }

        var spacing = FadedRadius / rings.Count;
        var innermostRadius = secondsSearched / SecondsBetweenRings % 1 * spacing;
        foreach (var face in faces)
        {
            // The last ring that has passed the face is this far beyond it. The rings are one spacing apart.
            var faceRadius = face.Transform.LocalPosition.Length();
            var distanceSincePassed = (innermostRadius - faceRadius) % spacing;
            if (distanceSincePassed < 0) distanceSincePassed += spacing;

            // The face shines fully until the ring is half a GlowWidth away. While the ring moves on by a whole GlowWidth, the
            // face darkens.
            var darkening = Math.Clamp(distanceSincePassed / GlowWidth - 0.5f, 0, 1);
            face.Alpha = float.Lerp(1, UnlitAlpha, darkening);
        }
    }
}
