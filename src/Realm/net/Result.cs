namespace Realm;

/// <summary>How a request went. The client shows the text that its table of texts holds for the number.</summary>
enum Result
{
    /// <summary>Nothing more to say: the messages sent were the answer, or none is due.</summary>
    Answered = int.MinValue,
    Done = 0,
    Failed = 1,
    NameTaken = -99999662,
}
