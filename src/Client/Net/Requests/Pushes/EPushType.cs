/*
 * Tells a PVP invitation from UNKNOW, which an unset field also has.
 */
namespace Yorunami.Client;

public enum EPushType
{
    UNKNOW = 0,
    PVP_INVITATION = 1,
}
