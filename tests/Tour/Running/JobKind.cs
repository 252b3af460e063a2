namespace Yorunami.Tour;

internal enum JobKind
{
    Screen,
    Requests,
    Pictures,
    Ordeal,
}
