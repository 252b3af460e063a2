namespace Yorunami.Server;

internal enum Camp
{
    None = -1,
    Red = 0,
    White = 1,
}
