namespace Yorunami.Client;

public sealed partial class TutorialViewController
{
    /// <summary>
    /// Tells when the guide to a feature begins. Some guides begin as soon as one of their events triggers them. Others are shown
    /// on a certain screen. After the trigger, they wait until this screen opens.
    /// </summary>
    public sealed class TriggerItem
    {
        public delegate bool Check(Enum e, object?[] args);

        public required FriendlyType type { get; init; }
        public required Func<ITutorialLogic> createLogic { get; init; }

        /// <summary>
        /// The event that triggers the guide. If several events can trigger it, <see cref="triggerEventTypeArr"/> has the others.
        /// </summary>
        public Enum? triggerEventType { get; init; }
        public Check? triggerHandel { get; init; }

        /// <summary>Each event has the check with the same index in <see cref="triggerHandelArr"/>.</summary>
        public Enum[] triggerEventTypeArr { get; init; } = [];
        public Check[] triggerHandelArr { get; init; } = [];

        /// <summary>
        /// The event that tells that the guide's screen has opened. It is null if the guide begins as soon as it is triggered.
        /// </summary>
        public Enum? showEventType { get; init; }
        public Check? showHandel { get; init; }

        /// <summary>
        /// Whether the server saves that the guide is done. This has no effect, because the server saves that for every guide.
        /// </summary>
        public bool isSaveSever { get; init; }

        public IEnumerable<Enum> TriggerEvents => triggerEventTypeArr.Prepend(triggerEventType).OfType<Enum>();

        public bool IsTriggeredBy(Enum e, object?[] args)
        {
            if (e.Equals(triggerEventType) && triggerHandel?.Invoke(e, args) == true) return true;

            foreach (var (type, check) in triggerEventTypeArr.Zip(triggerHandelArr))
            {
                if (e.Equals(type) && check(e, args)) return true;
            }

            return false;
        }

        public bool IsShownBy(Enum e, object?[] args) => e.Equals(showEventType) && showHandel?.Invoke(e, args) == true;
    }
}
