namespace Yorunami.Client;

/// <summary>
/// Fits the kit's button drawing, label and wave to the button's size, and greys them while it is not interactable.
/// </summary>
public sealed class ButtonFace : Component
{
    // The drawing's measures: a lip at its foot lifts the label above the middle.
    private const float DrawnHeight = 64, LipShare = 0.1f, SideRoom = 12, WaveRoom = 36, WaveFromRight = 28, WaveAboveMiddle = 3;
    private const float CentredLabelFromWidth = 200;
    private static readonly Color DisabledInk = Color.FromRgb(0xF7F4FB);

    [Wired] public Button button = null!;
    [Wired] public Image face = null!;
    [Wired] public Text label = null!;
    public Transform? wave;
    public Sprite? disabledSprite, dangerSprite;

    private Vector2 fittedSize;
    private Look look;
    private (Sprite? Sprite, TextStyle Style, Color Ink) ownLook;

    private enum Look
    {
        Own,
        Dangerous,
        Disabled,
    }

    /// <summary>Dresses a main button as the danger button, for a dialog that asks about both kinds of deed.</summary>
    public bool IsDangerous { get; set; }

    /// <summary>It carries the wave.</summary>
    public bool IsMain => wave != null && look == Look.Own;

    protected override void OnEnabled()
    {
        if (wave != null) EnterKey.Add(button);
        OnLateFrame();
    }

    protected override void OnDisabled() => EnterKey.Remove(button);

    // A view may switch its button off in the frame that opens it, before this component has started.
    protected override void OnCreated() => button.InteractableChanged.Add(ShowState);

    protected override void OnLateFrame()
    {
        if (fittedSize != Transform.Size) Fit();
        ShowState(button.Interactable);
    }

    protected override void CopyStateFrom(Component original) =>
        (look, ownLook) = (((ButtonFace)original).look, ((ButtonFace)original).ownLook);

    private void Fit()
    {
        fittedSize = Transform.Size;
        var scale = fittedSize.Y / DrawnHeight;
        var right = IsMain ? WaveRoom + SideRoom / 2 : SideRoom;
        var left = fittedSize.X < CentredLabelFromWidth * scale ? SideRoom : right;
        face.SliceScale = scale;
        label.Transform.SetOffsets(new Vector2(left * scale, fittedSize.Y * LipShare), new Vector2(-right * scale, 0));
        if (wave == null) return;
        wave.Owner.SetActive(IsMain);
        wave.LocalScale = new Vector3(scale);
        wave.AnchoredPosition = new Vector2(fittedSize.X / 2 - WaveFromRight * scale, WaveAboveMiddle * scale);
    }

    private void ShowState(bool interactable)
    {
        var wanted = !interactable ? Look.Disabled : IsDangerous ? Look.Dangerous : Look.Own;
        if (wanted == look) return;
        if (look == Look.Own) ownLook = (face.Sprite, label.Style, label.Color);
        look = wanted;
        (face.Sprite, label.Style, label.Color) = look switch
        {
            Look.Disabled => (disabledSprite, ownLook.Style with { Rim = 0 }, DisabledInk),
            Look.Dangerous => (dangerSprite, ownLook.Style with { Rim = 0 }, Palette.Danger),
            _ => ownLook,
        };
        Fit();
    }
}
