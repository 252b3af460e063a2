/*
 * Pairs a tab's index with an icon that isNew switches.
 */
namespace Yorunami.Client;

public class TabButton : Component
{
    public int index;
    [Wired] public SceneObject newIcon = null!;

    public bool isNew { set => newIcon.SetActive(value); }
}
