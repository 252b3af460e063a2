/*
 * Picks the one panel that LoginUI.ShowUI leaves active.
 */
namespace Yorunami.Client;

public enum LoginUIShowType
{
    /// <summary>
    /// Zero, so an unset showType means this.
    /// </summary>
    Logo,
    Register,
    Advert,
}
