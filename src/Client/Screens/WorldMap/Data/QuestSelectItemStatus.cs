namespace Yorunami.Client;

/// <summary>Whether a quest in a list is cleared, new or still locked.</summary>
public enum QuestSelectItemStatus
{
    ISCLEAR,
    ISNEW,
    ISLOCK,
}
