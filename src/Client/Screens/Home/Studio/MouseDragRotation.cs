namespace Yorunami.Client;

/// <summary>A drag turns the main unit; a tap makes it cheer and greet the player.</summary>
public sealed class MouseDragRotation : Component, IPressHandler, IClickHandler
{
    private const float Front = 195, PixelsPerStep = 15, SettleSeconds = 0.4f;

    /// <summary>A hand that clicks moves the mouse by about so much.</summary>
    private const float Tremble = 4;

    [Wired] public Transform target = null!;
    public UnitGreeting? greeting;
    public Unit3DModel? unit3DModel;
    public bool isClickPlayAction = true;

    /// <summary>Who answers a tap, if not the main unit.</summary>
    public MUnit? voice;

    /// <summary>Degrees for each step of the drag.</summary>
    public float speed = 10;

    private string spoken = "";
    private float pointerX;
    private bool isRotation, isRotationing;
    private Tween? settling;

    private float Angle { get => target.LocalAngles.Y; set => target.LocalAngles = new Vector3(0, value, 0); }

    public void FaceThePlayer()
    {
        settling?.Kill();
        Angle = Front;
        greeting?.Hide();
    }

    public void OnPress(PointerEvent pointer) => (pointerX, isRotation, isRotationing) = (pointer.Position.X, true, false);

    // A figure is flat, and left edge-on it would be gone: it swings on to its front or its back.
    public void OnRelease(PointerEvent pointer)
    {
        isRotation = false;
        if (!isRotationing) return;
        var rest = Front + MathF.Round((Angle - Front) / 180) * 180;
        settling = Tween.Number(this, Angle, rest, SettleSeconds, angle => Angle = angle).Eased(Ease.OutBack);
    }

    public void OnClick(PointerEvent pointer)
    {
        if (isRotationing || !isClickPlayAction || unit3DModel == null) return;
        unit3DModel.Play("Win");
        if ((voice ?? DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId)?.mUnitData) is not { } unit) return;
        SoundControll.GetInstance().CreateSound(unit.mVoiceId);
        var line = greeting != null ? HomeTalk.GetInstance().Next(unit) : null;
        Speak(line?.voice ?? unit.topUnitSound);
        greeting?.Say(line?.words ?? unit.mUnitBase.serifText);
    }

    protected override void OnFrame()
    {
        var way = isRotation ? pointerX - Input.PointerPosition.X : 0;
        if (way == 0 || (!isRotationing && Math.Abs(way) < Tremble)) return;
        settling?.Kill();
        Angle += speed * way / PixelsPerStep;
        (pointerX, isRotationing) = (Input.PointerPosition.X, true);
    }

    protected override void OnDisabled() => isRotation = false;

    // Who is tapped again breaks off and says the next line, not both at once.
    private void Speak(string line)
    {
        if (line != spoken) SoundControll.GetInstance().DeleteFromPlayinglist(spoken);
        SoundControll.GetInstance().PlayerUnitSound(spoken = line);
    }
}
