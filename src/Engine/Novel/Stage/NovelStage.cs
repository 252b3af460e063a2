namespace Yorunami.Engine;

/// <summary>Everything behind the text: the place, the characters with a light on the speaker, and things.</summary>
public sealed class NovelStage : Component
{
    private const float LightRate = 10, SideOfStage = 250;

    // A light that goes out is set to 0 from here on. Otherwise it would be drawn for ever, and get ever fainter.
    private const float UnnoticeableAlpha = 0.01f;

    [Wired] public SceneObject places = null!;
    [Wired] public NovelLayerGroup characters = null!;

    /// <summary>The things, which are drawn in front of the characters.</summary>
    [Wired] public NovelLayerGroup sprites = null!;

    [Wired] public AlphaGroup spotlight = null!;

    /// <summary>Darkens the game's own screen, which is the background while a scene has no place.</summary>
    [Wired] public SceneObject veil = null!;

    private NovelGraphic? speaker;

    public NovelPlace? Place { get; private set; }

    /// <summary>Whether an event picture is shown. The characters are hidden meanwhile.</summary>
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

    /// <summary>Turns light and camera to a character. If the character isn't on the stage, the light goes out.</summary>
    internal void LookAt(string label)
    {
        var layer = characters.IsContiansDefalutGraphic(label);
        speaker = layer?.Graphic;
    }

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
        // The light comes nearer to its goals, quickly at first. This share of the way remains after the frame.
        var remaining = MathF.Exp(-LightRate * Clock.UnscaledDelta);

        // While the reader answers, the characters have stepped aside for the list of answers, and the light is out.
        var isLit = speaker != null && !characters.LeavesMiddleFree;
        if (isLit) spotlight.Alpha = float.Lerp(1, spotlight.Alpha, remaining);
        else spotlight.Alpha = spotlight.Alpha >= UnnoticeableAlpha ? spotlight.Alpha * remaining : 0;
        if (speaker == null) return;

        var spot = spotlight.Transform;
        spot.AnchoredPosition = spot.AnchoredPosition with { X = float.Lerp(speaker.X, spot.AnchoredPosition.X, remaining) };
        Place?.Focus = Math.Clamp(speaker.X / SideOfStage, -1, 1);
    }
}
