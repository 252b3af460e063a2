namespace Yorunami.Client;

public enum DestroyType
{
    timelyDestroy = 0,
    Add = 1,
    Delete = 2,
}
