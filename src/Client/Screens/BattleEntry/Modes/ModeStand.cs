namespace Yorunami.Client;

/// <summary>A unit on a turning stand, in the light of its element.</summary>
public sealed class ModeStand : Component
{
    [Wired] public SceneObject modelCont = null!, unitEffCont = null!;
    [Wired] public MouseDragRotation mouseDragScript = null!;

    /// <summary>The beam, the glow and the stand's rim.</summary>
    public List<AlphaGroup> lights = [];

    /// <summary>How the figure is turned, in degrees; 180 is straight at the player.</summary>
    public float angle = 180;

    /// <summary>1 looks to the right, −1 to the left.</summary>
    public int facing = 1;

    /// <summary>A figure that would be wider is made smaller.</summary>
    public float widest = 300;

    public MUnit? Shown { get; private set; }

    public void Show(MUnit unit)
    {
        modelCont.Transform.LocalAngles = new Vector3(0, angle, 0);
        if (unit == Shown || unit.structureData is not { } structure) return;
        Shown = mouseDragScript.voice = unit;
        GameUtilTool.ClearChild(modelCont, isImmediate: true);
        var place = new Vector3(structure.uiOffsetX, structure.uiOffsetY, 0);
        mouseDragScript.unit3DModel =
            UserModelManager.InitUnitModel(modelCont, structure, place, new Vector3(structure.zoom), isUiModel: true);
        if (mouseDragScript.unit3DModel?.Figure is { } figure) Fit(figure);

        var element = (EElementalType)unit.mElementalId;
        UserModelManager.InitUnitElementEffect(element, unitEffCont, Vector3.Zero, Vector3.One);
        lights.ForEach(light => light.Tint = element.Tones.Light);
    }

    // Whoever has wings or drums around them would reach under the buttons beside the stand.
    private void Fit(Figure figure)
    {
        figure.Facing = facing;
        var width = 2 * (figure.Art?.Sheet?.HalfWidth ?? 0) * figure.Transform.LocalScale.X * modelCont.Transform.LocalScale.X;
        if (width > widest) figure.Transform.LocalScale *= widest / width;
    }

    public void Perform(string clipPrefix) => mouseDragScript.unit3DModel?.PlayRandomStop(clipPrefix);
}
