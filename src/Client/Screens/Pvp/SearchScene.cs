namespace Yorunami.Client;

/// <summary>The city at night while somebody is sought: rings leave the tower, and a face lights up when one passes.</summary>
public sealed class SearchScene : Component
{
    private const float RingInterval = 0.7f, Reach = 480, GlowWidth = 70, Unlit = 0.45f;

    [Wired] public FigureStand caller = null!;
    [Wired] public Text clock = null!, call = null!;

    /// <summary>The origin of rings and faces is the tower's tip.</summary>
    [Wired] public List<Image> rings = [];

    [Wired] public List<AlphaGroup> faces = [];

    private float time;
    private int shownSeconds;

    /// <param name="invited">Is called by name; without one, the call goes to anybody.</param>
    public void Begin(UserUnitData? leader, PVPUserData? invited = null)
    {
        call.Value = invited is null ? LanguageManager.Get("pvpCall") : LanguageManager.Get("pvpCallByName", invited.name);
        (time, shownSeconds) = (0, -1);
        caller.Show(leader?.structureData);
        var heroes = DataManage.Parameters.showUnitIds.Split(',');
        foreach (var (place, face) in faces.Index())
            UIIconFactory.GetUnitIcon(heroes[place % heroes.Length].ToInt(), face.Owner.GetInTree<GameImage>(true)!);
    }

    protected override void OnFrame()
    {
        time += Clock.Delta;
        if (shownSeconds != (int)time) GameTimeManager.WriteMinutes(clock, "", shownSeconds = (int)time);
        for (var i = 0; i < rings.Count; i++)
        {
            var share = (time / RingInterval + i) % rings.Count / rings.Count;
            rings[i].Transform.Size = new Vector2(2 * Reach * share);
            rings[i].Alpha = 1 - share * share;
        }

        var spacing = Reach / rings.Count;
        foreach (var face in faces)
        {
            var sinceRing = (time / RingInterval * spacing + Reach - face.Transform.LocalPosition.Length()) % spacing;
            face.Alpha = float.Lerp(1, Unlit, Math.Clamp(sinceRing / GlowWidth - 0.5f, 0, 1));
        }
    }
}
