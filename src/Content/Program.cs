// Turns content/ into what the client loads: Hourgate.Content <content folder> <built folder>
return 0;
