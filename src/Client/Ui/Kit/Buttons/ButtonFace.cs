namespace Yorunami.Client;

/// <summary>
/// The look of a button: its drawing, its label and, on a main button, the picture of a sound wave at the right. They fit the
/// button's size, and are grey while the button is disabled.
/// </summary>
public sealed class ButtonFace : Component
{
    // These measures are for a button with the DrawnHeight. For other buttons they are scaled.
    private const float DrawnHeight = 64, SideRoom = 12, RoomWithWave = 42, WaveFromRight = 28, WaveAboveMiddle = 3;
    private const float CentredLabelFromWidth = 200;

    private const float LowerEdgeShare = 0.1f;
    private static readonly Color DisabledInk = Color.FromRgb(0xF7F4FB);

    [Wired] public Button button = null!;
    [Wired] public Image face = null!;
    [Wired] public Text label = null!;
    public Transform? wave;
    public Sprite? disabledSprite, dangerSprite;

    private Vector2 fittedSize;
    private Look look;
    private (Sprite? Sprite, TextStyle Style, Color Ink) usualLook;

    private enum Look
    {
        Usual,
        Dangerous,
        Disabled,
    }

    public bool IsDangerous { get; set; }

    public bool LooksMain => IsMain && look == Look.Usual;

    private bool IsMain => wave != null;

    protected override void OnEnabled()
    {
        if (IsMain) EnterKey.Add(button);
        Refresh();
    }

    protected override void OnDisabled() => EnterKey.Remove(button);

    // A view may disable its button in the frame that opens it. So this can't wait until the component has started.
    protected override void OnCreated() => button.InteractableChanged.Add(ShowState);

    // Nothing tells when the size or IsDangerous has changed.
    protected override void OnLateFrame() => Refresh();

    private void Refresh()
    {
        if (fittedSize != Transform.Size) Fit();
        ShowState(button.Interactable);
    }

    // The original may be grey at the moment. Then the copy couldn't find out how it usually looks.
    protected override void CopyStateFrom(Component original)
    {
        look = ((ButtonFace)original).look;
        usualLook = ((ButtonFace)original).usualLook;
    }

    private void Fit()
    {
        fittedSize = Transform.Size;
        var scale = fittedSize.Y / DrawnHeight;

        // The room beside the label. On a wide button it is equal on both sides, so that the label is in the middle.
        var right = LooksMain ? RoomWithWave : SideRoom;
        var left = fittedSize.X < CentredLabelFromWidth * scale ? SideRoom : right;
        face.SliceScale = scale;
        label.Transform.SetOffsets(new Vector2(left * scale, fittedSize.Y * LowerEdgeShare), new Vector2(-right * scale, 0));
        if (wave == null) return;
        wave.Owner.SetActive(LooksMain);
        wave.LocalScale = new Vector3(scale);
        wave.AnchoredPosition = new Vector2(fittedSize.X / 2 - WaveFromRight * scale, WaveAboveMiddle * scale);
    }

    private void ShowState(bool interactable)
    {
        var wanted = IsDangerous ? Look.Dangerous : Look.Usual;
        if (!interactable) wanted = Look.Disabled;
        if (wanted == look) return;

        if (look == Look.Usual) usualLook = (face.Sprite, label.Style, label.Color);
        look = wanted;
        (face.Sprite, label.Style, label.Color) = look switch
        {
            Look.Disabled => (disabledSprite, usualLook.Style with { Rim = 0 }, DisabledInk),
            Look.Dangerous => (dangerSprite, usualLook.Style with { Rim = 0 }, Palette.Danger),
            _ => usualLook,
        };
        Fit();
    }
}
