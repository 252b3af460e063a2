namespace Yorunami.Engine;

/// <summary>Everything behind the text: the place, the characters with a light on the speaker, and things.</summary>
public sealed class NovelStage : Component
{
    private const float LightRate = 10, SideOfStage = 250;

    [Wired] public SceneObject places = null!;
    [Wired] public NovelLayerGroup characters = null!;
    [Wired] public NovelLayerGroup sprites = null!;
    [Wired] public AlphaGroup spotlight = null!;

    /// <summary>Darkens the game's own screen while that is the background, because the scene has no place.</summary>
    [Wired] public SceneObject veil = null!;

    private NovelGraphic? speaker;

    public NovelPlace? Place { get; private set; }

    /// <summary>Whether an event picture is shown, which has no characters before it.</summary>
    public bool IsEventMode { get => !characters.Owner.ActiveSelf; set => characters.Owner.SetActive(!value); }

    public void ShowPlace(string name, List<(NovelPicture Part, Sprite Sprite)> picture, Color light)
    {
        var before = Place;
        var next = new SceneObject(name, places);
        Place = next.Add<NovelPlace>();
        Place.Build(picture);
        var look = next.Add<AlphaGroup>();
        look.Tint = light;
        veil.SetActive(picture.Count == 0);
        if (before != null)
            look.TweenAlpha(0, NovelPlace.FadeSeconds).From().Unscaled().OnComplete(before.Owner.Destroy);
    }

    /// <summary>Turns light and camera to a character. If it isn't on the stage, the light goes out.</summary>
    internal void LookAt(string label) => speaker = characters.IsContiansDefalutGraphic(label)?.DefaultGraphic;

    internal void Clear()
    {
        foreach (var place in places.Children) place.Destroy();
        characters.Clear();
        sprites.Clear();
        Place = null;
        speaker = null;
        IsEventMode = false;
        spotlight.Alpha = 0;
        veil.SetActive(true);
    }

    protected override void OnFrame()
    {
        var isLit = speaker != null && !characters.MakesRoom;
        var kept = MathF.Exp(-LightRate * Clock.UnscaledDelta);
        var isOut = !isLit && spotlight.Alpha < 0.01f;
        spotlight.Alpha = isOut ? 0 : float.Lerp(isLit ? 1 : 0, spotlight.Alpha, kept);
        if (speaker == null) return;

        var light = spotlight.Transform;
        light.AnchoredPosition = light.AnchoredPosition with { X = float.Lerp(speaker.X, light.AnchoredPosition.X, kept) };
        Place?.Focus = Math.Clamp(speaker.X / SideOfStage, -1, 1);
    }
}
