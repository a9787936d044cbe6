using System.Runtime.CompilerServices;

namespace Worbix.Client;

/// <summary>Sends the requests of one module. Each call gives the answer, or fails with a <see cref="SkylanceRequestException"/>.</summary>
public abstract class SkylanceRequests(QueueExecutor queueExecutor, Utils utils)
{
    protected QueueExecutor QueueExecutor { get; } = queueExecutor;

    protected Utils Utils { get; } = utils;

    public Task<T> Send<T>(Request<T> request)
        where T : Response
    {
        var answer = new TaskCompletionSource<T>();
        QueueExecutor.QueueRequest(request, Finish(answer));
        return answer.Task;
    }

    /// <summary>
    /// For requests whose answer the player waits for. The task fails as soon as the server can't be reached, and the request isn't tried again.
    /// </summary>
    public Task<T> SendOnce<T>(Request<T> request)
        where T : Response
    {
        var answer = new TaskCompletionSource<T>();
        QueueExecutor.QueueRequest(request, Finish(answer), limitedRetries: true, retryLimit: 0);
        return answer.Task;
    }

    private static RequestReceiver<T> Finish<T>(TaskCompletionSource<T> answer)
        where T : Response => (response, error) =>
    {
        if (error is null)
        {
            answer.SetResult(response!);
        }
        else
        {
            answer.SetException(new SkylanceRequestException(error));
        }
    };
}

/// <summary>The server refused, or could not be understood.</summary>
public sealed class SkylanceRequestException(Error error) : Exception(error.Message)
{
    public Error Error { get; } = error;

    /// <summary>The server's error message. Null when the server was not reached, or its answer was not understood.</summary>
    public string? ServerMessage => (Error as ServerError)?.ServerMessage;
}

public static class UnawaitedTasks
{
    /// <summary>For event handlers, which can't await a task: calls the action with the result. A failure is logged.</summary>
    public static void Then<T>(this Task<T> task, Action<T> goOn, [CallerFilePath] string caller = "")
    {
        GoOn().LogFailure(caller);

        async Task GoOn() => goOn(await task);
    }

    /// <summary>For work that nobody waits for. What the server refused is logged; anything else that fails is a fault of the game.</summary>
    public static void LogFailure(this Task task, [CallerFilePath] string caller = "") =>
        _ = Follow(task, Path.GetFileNameWithoutExtension(caller));

    private static async Task Follow(Task task, string tag)
    {
        try
        {
            await task;
        }
        catch (SkylanceRequestException exception)
            when (exception.Error is ConnectorError { Reason: ConnectorErrorReason.LoggedOut or ConnectorErrorReason.KeptForLater })
        {
            // A logout ends requests in this way: nothing has failed.
        }
        catch (Exception exception) when (exception is SkylanceRequestException or OperationCanceledException)
        {
            Log.Error($"[{tag}] {exception.Message}");
        }
        catch (Exception exception)
        {
            Guard.Report(exception, tag);
        }
    }
}
