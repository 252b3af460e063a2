namespace Yorunami.Client;

/// <summary>What a fight has to be reported for: from the sending of its start until its result is answered.</summary>
public sealed class FightUnderWay : AbsSingleBase<FightUnderWay>
{
    private ServiceAPI? start;

    /// <summary>What the server calls it; none before it has answered the start.</summary>
    public string? Name { get; private set; }

    public bool IsOpen => Name is not null || start is { IsDone: false };

    /// <summary>A result that the server couldn't take goes first.</summary>
    public void Await(ServiceAPI request)
    {
        FightResultApi.HandIn();
        start = request;
    }

    public void Begin(string? name) => Name = name;

    public void End(string name)
    {
        if (Name == name) Name = null;
    }
}
