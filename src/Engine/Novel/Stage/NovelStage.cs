namespace Yorunami.Engine;

/// <summary>All that lies behind the text: the place, the characters with a light on the speaker, and the sprites.</summary>
public sealed class NovelStage : Component
{
    private const float LightRate = 10, SideOfStage = 250;

    [Wired] public SceneObject places = null!;
    [Wired] public NovelLayerGroup characters = null!;
    [Wired] public NovelLayerGroup sprites = null!;
    [Wired] public AlphaGroup spotlight = null!;

    /// <summary>Darkens the game's own screen, where that is the backdrop.</summary>
    [Wired] public SceneObject veil = null!;

    private NovelGraphic? speaker;

    public NovelPlace? Place { get; private set; }

    /// <summary>An event picture stands alone.</summary>
    public bool IsEventMode { get => !characters.Owner.ActiveSelf; set => characters.Owner.SetActive(!value); }

    public void ShowPlace(string name, List<(NovelPicture Part, Sprite Sprite)> picture, Color light)
    {
        var (before, next) = (Place, new SceneObject(name, places));
        Place = next.Add<NovelPlace>();
        Place.Build(picture);
        var look = next.Add<AlphaGroup>();
        look.Tint = light;
        veil.SetActive(picture.Count == 0);
        if (before != null)
            look.TweenAlpha(0, NovelPlace.FadeSeconds).From().Unscaled().OnComplete(before.Owner.Destroy);
    }

    /// <summary>Turns light and camera to a character, if that one is on the stage.</summary>
    internal void LookAt(string label) => speaker = characters.IsContiansDefalutGraphic(label)?.DefaultGraphic;

    internal void Clear()
    {
        foreach (var place in places.Children) place.Destroy();
        characters.Clear();
        sprites.Clear();
        (Place, speaker, IsEventMode, spotlight.Alpha) = (null, null, false, 0);
        veil.SetActive(true);
    }

    protected override void OnFrame()
    {
        var isLit = speaker != null && !characters.MakesRoom;
        var kept = MathF.Exp(-LightRate * Clock.UnscaledDelta);
        spotlight.Alpha = !isLit && spotlight.Alpha < 0.01f ? 0 : float.Lerp(isLit ? 1 : 0, spotlight.Alpha, kept);
        if (speaker == null) return;
        var light = spotlight.Transform;
        light.AnchoredPosition = light.AnchoredPosition with { X = float.Lerp(speaker.X, light.AnchoredPosition.X, kept) };
        Place?.Focus = Math.Clamp(speaker.X / SideOfStage, -1, 1);
    }
}
