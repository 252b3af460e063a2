/*
 * Lists three states numbered by their order, from ISCLEAR as 0 to ISLOCK as 2.
 */
namespace Yorunami.Client;

public enum QuestSelectItemStatus
{
    ISCLEAR,
    ISNEW,
    ISLOCK,
}
