namespace Yorunami.Client;

/// <summary>Lets the player turn the main unit by dragging it. After a tap, the unit cheers and greets the player.</summary>
public sealed class MouseDragRotation : Component, IPressHandler, IClickHandler
{
    // The angle at which the unit faces the player, a little from the side. At 180 it looks straight ahead.
    private const float Front = 195;

    private const float PixelsPerStep = 15, PixelsBeforeDrag = 4, SettleSeconds = 0.4f;

    [Wired] public Transform target = null!;

    /// <summary>Null where the unit speaks without a speech bubble.</summary>
    public UnitGreeting? bubble;

    public Unit3DModel? unit3DModel;
    public bool isClickPlayAction = true;

    /// <summary>The unit that speaks after a tap, or null for the player's main unit.</summary>
    public MUnit? speaker;

    /// <summary>By how many degrees the unit turns when the mouse is dragged by <see cref="PixelsPerStep"/>.</summary>
    public float speed = 10;

    private string lastVoice = "";
    private float pointerX;
    private bool isHeld, isDragged;
    private Tween? settling;

    private float Angle { get => target.LocalAngles.Y; set => target.LocalAngles = new Vector3(0, value, 0); }

    public void FaceThePlayer()
    {
        settling?.Kill();
        Angle = Front;
        bubble?.Hide();
    }

    public void OnPress(PointerEvent pointer)
    {
        pointerX = pointer.Position.X;
        isHeld = true;
        isDragged = false;
    }

    public void OnRelease(PointerEvent pointer)
    {
        isHeld = false;
        if (!isDragged) return;

        // The figure is flat, so it can't be seen from the side. It turns on until the player sees its front or its back.
        var rest = Front + MathF.Round((Angle - Front) / 180) * 180;
        settling = Tween.Number(this, Angle, rest, SettleSeconds, angle => Angle = angle).Eased(Ease.OutBack);
    }

    public void OnClick(PointerEvent pointer)
    {
        if (isDragged || !isClickPlayAction || unit3DModel == null) return;

        unit3DModel.Play("Win");
        var unit = speaker ?? DataManage.GetInstance().GetUserUnitData(DataManage.Player.mainUnitId)?.mUnitData;
        if (unit is null) return;

        // Besides the line that it speaks, a unit can have a sound of its own.
        SoundControll.GetInstance().CreateSound(unit.mVoiceId);
        var line = bubble != null ? HomeTalk.GetInstance().Next(unit) : null;
        Speak(line?.voice ?? unit.topUnitSound);
        bubble?.Say(line?.words ?? unit.mUnitBase.serifText);
    }

    protected override void OnFrame()
    {
        var movedLeft = isHeld ? pointerX - Input.PointerPosition.X : 0;
        var mayStillBeClick = !isDragged && Math.Abs(movedLeft) < PixelsBeforeDrag;
        if (movedLeft == 0 || mayStillBeClick) return;

        settling?.Kill();
        Angle += speed * movedLeft / PixelsPerStep;
        pointerX = Input.PointerPosition.X;
        isDragged = true;
    }

    protected override void OnDisabled() => isHeld = false;

    private void Speak(string voice)
    {
        // A different voice interrupts the last one. If the last one is chosen again while it is still playing, it just goes on.
        if (voice != lastVoice) SoundControll.GetInstance().DeleteFromPlayinglist(lastVoice);
        lastVoice = voice;
        SoundControll.GetInstance().PlayerUnitSound(voice);
    }
}
