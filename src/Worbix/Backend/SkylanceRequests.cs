using Worbix.GameServer;
using Worbix.Wire;

namespace SkylanceApi;

/// <summary>Sends the requests of one module. Each call gives the answer, or fails with a <see cref="SkylanceRequestException"/>.</summary>
public abstract class SkylanceRequests(QueueExecutor queueExecutor, Utils utils)
{
    protected QueueExecutor QueueExecutor { get; } = queueExecutor;

    protected Utils Utils { get; } = utils;

    protected Task<T> Send<T>(Request<T> request)
        where T : Response
    {
        var answer = new TaskCompletionSource<T>();
        QueueExecutor.QueueRequest(request, (response, error) =>
        {
            if (error is null)
                answer.SetResult(response!);
            else
                answer.SetException(new SkylanceRequestException(error));
        });
        return answer.Task;
    }
}

/// <summary>The server refused, or could not be understood.</summary>
public sealed class SkylanceRequestException(Error error) : Exception(error.Message)
{
    public Error Error { get; } = error;
}

internal static class UnawaitedTasks
{
    /// <summary>For work that nobody waits for: its failure is logged.</summary>
    public static void LogFailure(this Task task, string tag) => task.ContinueWith(
        failed => Log.Error($"[{tag}] {failed.Exception!.InnerException!.Message}"),
        CancellationToken.None,
        TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously,
        TaskScheduler.Default);
}
