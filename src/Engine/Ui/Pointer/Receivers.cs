namespace Yorunami.Engine;

/// <summary>Finds the object that handles a pointer event, and sends the event to it.</summary>
internal static class Receivers
{
    /// <summary>The object itself or its nearest ancestor with a running handler of that kind; null if there is none.</summary>
    public static SceneObject? Nearest<THandler>(SceneObject? start)
    {
        for (var candidate = start; candidate is not null; candidate = candidate.Parent)
        {
            foreach (var component in candidate.Components)
                if (component.IsRunning && component is THandler) return candidate;
        }

        return null;
    }

    /// <summary>
    /// Calls all handlers of that kind on the object. It may be hidden by now: what was pressed or entered must hear the end of
    /// that.
    /// </summary>
    public static void Send<THandler>(SceneObject? receiver, PointerEvent pointer, Action<THandler, PointerEvent> call)
    {
        if (receiver is null) return;
        foreach (var component in receiver.Components)
        {
            if (component.IsGone || !component.Enabled || component is not THandler handler) continue;
            try
            {
                call(handler, pointer);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, component);
            }
        }
    }
}
