Console.WriteLine("check: nothing to check yet");
