/*
 * Lets one list hold singletons of different classes.
 */
namespace Yorunami.Client;

public interface ISingleClass
{
    /// <summary>
    /// Must call RemoveSingleClass, or the loop in DestroyAll never ends.
    /// </summary>
    void Destroy();
}
