/*
 * Logs 255 on a click, the value of "FF" in base 16.
 */
namespace Yorunami.Client;

public sealed class TestLC : Component
{
    public Image? img;

    public void ClickEvent() => EngineLog.Warning($"{Convert.ToInt32("FF", 16)}");
}
