/*
 * Gives widget tests their way to build a widget under the UI container and to work it with the
 * pointer. Each pointer helper feeds the input first and then steps the host, so the widget has
 * seen it when the helper returns. Press, Release and each half of Drag take one frame, Tap takes
 * two.
 */
namespace Yorunami.Client.Tests;

/// <summary>
/// The base of tests of single widgets, with a canvas, the game's texts and a pointer. Positions are counted from the centre of
/// the screen.
/// </summary>
public abstract class WidgetTest : ResourcesTest
{
    protected WidgetTest() => LanguageManager.Init(Resources.BuiltIn<TextAsset>("MasterCsvs/InitLoad/M_Language")!.Text);

    protected static SceneObject Root => SceneConstant.UIContainer;

    protected static T Make<T>(string xml) where T : class => new Template("test.xml", xml).Copy(Root).Get<T>()!;

    protected static void LoadGameContent()
    {
        ServedContent.Install(
            "Game/CommonUI", "Game/UnitIcon", "Game/BattleUnitIcon", "Game/ItemIcon", "Game/SkillIcon",
            "Game/DiskIcon", "Game/DiskUI");
        BattleSetUp.LoadTables();
    }

    protected void Press(float x = 0, float y = 0)
    {
        InputFeed.MovePointer(Screen.Size / 2 + new Vector2(x, y));
        InputFeed.Press();
        Host.Step();
    }

    protected void Release()
    {
        InputFeed.Release();
        Host.Step();
    }

    protected void Drag(float fromX, float toX)
    {
        Press(fromX);
        InputFeed.MovePointer(Screen.Size / 2 + new Vector2(toX, 0));
        Host.Step();
        Release();
    }

    /// <summary>
    /// Unlike in Press and Drag, the point isn't counted from the centre: (5, 5) lies near a
    /// corner.
    /// </summary>
    protected void Tap(Vector2 screenPoint)
    {
        InputFeed.Tap(screenPoint);
        Host.StepFrames(2);
    }

    protected void Tap(Component target) => Tap(target.Transform.ScreenRect.Centre);
}
