namespace Yorunami.Client;

// The end of a request, and what the asker does then: see Asking.
public abstract partial class ServiceAPI
{
    private bool isGranted;

    internal event Action? Granted, Denied, Over;

    /// <summary>Hears the answer first, whatever it is and whoever has gone.</summary>
    internal event Action<ResponseModel>? Answered;

    /// <summary>The code of the reply; none until it has come, and when none can come any more.</summary>
    public string? Code { get; private set; }

    /// <summary>Somebody goes on from here, and is not to be sent elsewhere.</summary>
    protected bool IsAwaited => Granted is not null;

    /// <summary>For what would otherwise be told over the next screen.</summary>
    protected bool IsAskerSeen => !IsAskerGone && AskersPlace is null or { IsActive: true };

    /// <summary>Takes the reply in, and lets the asker go on.</summary>
    protected internal void Grant(ResponseModel responseModel)
    {
        SuccessCallBack(responseModel);
        GoOn();
    }

    protected void GoOn()
    {
        isGranted = true;
        Run(ref Granted);
    }

    /// <summary>The way on after a refusal. Override it for what concerns more than the asker.</summary>
    protected virtual void Refuse() => Run(ref Denied);

    /// <summary>For a refusal that has words of its own. On a full disk none of them say what to do.</summary>
    protected void RefuseWith(string text) =>
        MessageBoxManage.ShowOneBtnPopup(Code == ApiInfoCode.DiskFull ? LanguageManager.Get(Code) : text, Refuse);

    protected override void OnUnanswered() => Run(ref Over);

    private void Run(ref Action? steps)
    {
        var due = IsAskerGone ? null : steps;
        steps = null;
        due?.Invoke();
    }
}
