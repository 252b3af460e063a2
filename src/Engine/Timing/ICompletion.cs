namespace Yorunami.Engine;

/// <summary>Work that a routine can wait for: a request, a scene load.</summary>
public interface ICompletion
{
    bool IsDone { get; }
}
